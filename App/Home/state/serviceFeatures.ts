import { errors } from '../../Platform/errors';
import type { ServiceFeature } from './layout';
import { type EligibleServices, shouldRenderComponent } from './serviceFilter';

/** Whether the member has a part of the app, by the id that the content service gives it: "payment", "photo_id", … */
export type ServiceFeatures = (featureId: string) => boolean;

/** Each missing feature is reported only once, because screens ask for it at every drawing. */
const reported = new Set<string>();

function reportMissing(featureId: string): void {
  if (reported.has(featureId)) return;
  reported.add(featureId);
  errors.captureMessage('Accessing a Service Feature that is missing from the config', {
    level: 'warning',
    extra: { feature_id: featureId },
  });
  console.warn('Service Features', `${featureId} is not in the config`);
}

/** Every member has the features that the content service doesn't list. */
export function resolveServiceFeatures(
  features?: readonly ServiceFeature[] | null,
  eligibleServices?: EligibleServices | null,
): ServiceFeatures {
  const resolved = new Map(
    features?.map(({ feature_id, service_filter }) => [
      feature_id,
      shouldRenderComponent(service_filter, eligibleServices),
    ]),
  );
  return (featureId) => {
    const isOn = resolved.get(featureId);
    if (isOn === undefined) reportMissing(featureId);
    return isOn ?? true;
  };
}
