/** Who an element of the home is for, as the content service words it. */
export type ServiceFilter = {
  id?: string;
  name?: string;
  boolean_operator?: string | null;
  services?: readonly { service_id: string; id?: string; name?: string }[] | null;
};

export type EligibleServices = Readonly<Record<string, unknown>>;

/** Whether an element is shown to a member. Without a filter that can be read it is for everyone. */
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
