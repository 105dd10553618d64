import { clock } from '../../Platform/clock';
import { actionFamily } from '../../Store/actionFamily';

/** Log lines and delayed analytics events. Only routines handle these actions. */
export const LoggerTypes = actionFamily({
  log: (message: string) => ({ message, timestamp: clock.now() }),
  error: (message: unknown) => ({ message }),
  trackVideoQualityChange: (current: string, previous: string) => ({ current, previous }),
  triggerTrackScreen: () => ({}),
  triggerEvent: (eventName: string, props?: Record<string, unknown>) => ({ eventName, props }),
});
