import type { AppService, ServiceCategoryItem } from './layout';
import { type EligibleServices, shouldRenderComponent } from './serviceFilter';

export const normalizeService = (service: AppService) => ({
  name: service.name,
  title: service.title,
  shortSubtitle: service.short_subtitle,
  icon: service.icon,
  tag: service.tag,
  actionType: service.action_type,
  actionValue: service.action_value,
  serviceFilter: service.service_filter,
});

/** A category for the screens, with only the services that this member may use. */
export const normalizeServiceCategory = (category: ServiceCategoryItem, eligibleServices?: EligibleServices) => ({
  name: category.name,
  title: category.title,
  shortSubtitle: category.short_subtitle,
  longSubtitle: category.long_subtitle,
  iconName: category.icon_name,
  tag: category.tag,
  showPrivacyPolicy: category.show_privacy_policy,
  showEmergencyServices: category.show_emergency_services,
  serviceFilter: category.service_filter,
  scopeOfPractice: category.scope_of_practice,
  placeholderHealthIssueTypeId: category.placeholder_health_issue_type_id,
  services: category.app_services
    ?.filter((service) => shouldRenderComponent(service.service_filter, eligibleServices))
    .map(normalizeService),
});

export type Service = ReturnType<typeof normalizeService>;
export type ServiceCategory = ReturnType<typeof normalizeServiceCategory>;
