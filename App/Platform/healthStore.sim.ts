import type { HealthStore } from './healthStore.types';
import { healthStore as browser } from './healthStore.web';
import { askHolder, inPhoneLanguage } from './phoneQuestion';
import { simulatedPhone } from './simulatedPhone';

const midnight = (hours: number) => new Date(new Date().setHours(hours, 0, 0, 0)).toISOString();

/** The controls beside the phone set today's steps. There are no other days and no workouts. */
const iphone: HealthStore = {
  async authorize() {
    const isAllowed = await askHolder(
      inPhoneLanguage('Health', 'Santé'),
      inPhoneLanguage('Tessarin would like to read your activity.', 'Tessarin souhaite lire vos activités.'),
      [inPhoneLanguage('Don’t allow', 'Ne pas autoriser'), inPhoneLanguage('Allow', 'Autoriser')],
    );
    if (!isAllowed) throw new Error('The owner of the phone keeps their health data to themselves');
  },
  async getDailySteps({ startDate, endDate }) {
    const { steps } = simulatedPhone.settings;
    const [start, end] = [midnight(0), midnight(24)];
    return steps > 0 && startDate < end && endDate > start ? [{ startDate: start, endDate: end, value: steps }] : [];
  },
  getWorkouts: async () => ({ anchor: 'simulated', data: [] }),
  onNewData: (kind, listener) => (kind === 'StepCount' ? simulatedPhone.onSteps(listener) : () => {}),
};

export const healthStore: HealthStore = simulatedPhone.settings.platform === 'ios' ? iphone : browser;
