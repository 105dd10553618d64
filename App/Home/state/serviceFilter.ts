import type { Shaped } from '@tessarin/shape';
import type { serviceFilter } from '../routines/layoutShapes';

/** Which members see an element of the home, in the content service's format. */
export type ServiceFilter = Shaped<typeof serviceFilter>;

export type EligibleServices = Readonly<Record<string, unknown>>;

/** Whether a member sees an element. Every member sees those without a readable filter. */
export function shouldRenderComponent(
  filter?: ServiceFilter | null,
  eligibleServices?: EligibleServices | null,
): boolean {
  const services = filter?.services;
  if (!services) return true;
  const isEligible = ({ service_id }: { service_id: string }) => Object.hasOwn(eligibleServices ?? {}, service_id);
  if (filter.boolean_operator === 'AND') return services.every(isEligible);
  if (filter.boolean_operator === 'OR') return services.some(isEligible);
  return true;
}
