import settings from 'deployment-settings';
import type { SurveyState, Surveys } from './surveys.types';

/** The service's own script would come from outside, so surveys run only where a recorder stands in for it. */
const surveyEndpoint = (): string | undefined => settings.SURVEY_RECORDER;

async function send(op: keyof Surveys, fields: Record<string, unknown> = {}): Promise<SurveyState> {
  const endpoint = surveyEndpoint();
  if (!endpoint) return 'disabled';
  try {
    const response = await fetch(endpoint, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ op, ...fields }),
    });
    const answer: { survey?: SurveyState } = await response.json();
    return answer.survey ?? 'none';
  } catch {
    return 'disabled';
  }
}

export const surveys: Surveys = {
  configure: (environmentId) => void send('configure', { environmentId }),
  setVisitorAttribute: (name, value) => void send('setVisitorAttribute', { name, value }),
  setUserIdentifier: (userId) => void send('setUserIdentifier', { userId }),
  logout: () => void send('logout'),
  track: (event) => send('track', { event }),
  trackWithProperties: (event, properties, userId) => send('trackWithProperties', { event, properties, userId }),
  present: () => void send('present'),
};
