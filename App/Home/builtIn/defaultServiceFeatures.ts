import type { ServiceFilter } from '../state/serviceFilter';
import { consults, entryId, forAnyOf } from './entries';

const feature = (feature_id: string, name: string, service_filter: ServiceFilter) => ({
  id: entryId(name),
  name,
  feature_id,
  service_filter,
});

const ledByProviders = forAnyOf(...consults, 'health_navigation');

/**
 * Which members have which part of the app, for devices that have never received this list from the content service.
 */
export const defaultServiceFeatures = {
  items: [
    feature('payment', 'Payment', forAnyOf(...consults)),
    feature('chat', 'Chat', ledByProviders),
    feature('geolocation', 'Geolocation', ledByProviders),
    feature('adding_children', 'Adding children', ledByProviders),
    feature(
      'photo_id',
      'Photo ID',
      forAnyOf('mental_health_consults_md_np', 'mhs_assessment_and_coaching', 'physical_health_consults_md_np'),
    ),
    feature('fitness_trackers', 'Fitness Trackers', forAnyOf('wellness_challenges')),
  ],
};
