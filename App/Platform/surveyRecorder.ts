import settings from 'deployment-settings';
import type { SurveyState, Surveys } from './surveys.types';

/** Replaces the survey service in the sandbox and in tests. */

type Operation = { op: keyof Surveys } & Record<string, unknown>;

const WAIT_FOR_MORE_MS = 500;

/** Data about the visitor isn't urgent, so it is sent with the next event. */
let waiting: Operation[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

async function send(): Promise<SurveyState> {
  clearTimeout(timer);
  timer = undefined;
  const operations = waiting;
  waiting = [];
  if (!settings.SURVEY_RECORDER || operations.length === 0) return 'disabled';
  try {
    const response = await fetch(settings.SURVEY_RECORDER, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(operations),
    });
    const answer: { survey?: SurveyState } = await response.json();
    return answer.survey ?? 'none';
  } catch {
    return 'disabled';
  }
}

function note(op: Operation['op'], fields: Record<string, unknown> = {}): void {
  waiting.push({ op, ...fields });
  timer ??= setTimeout(send, WAIT_FOR_MORE_MS);
}

/** Returns whether the service has a survey for this event. */
function report(op: Operation['op'], fields: Record<string, unknown> = {}): Promise<SurveyState> {
  waiting.push({ op, ...fields });
  return send();
}

export const surveyRecorder: Surveys = {
  configure: (environmentId) => note('configure', { environmentId }),
  setVisitorAttribute: (name, value) => note('setVisitorAttribute', { name, value }),
  setUserIdentifier: (userId) => note('setUserIdentifier', { userId }),
  logout: () => note('logout'),
  track: (event) => report('track', { event }),
  trackWithProperties: (event, properties, userId) => report('trackWithProperties', { event, properties, userId }),
  present: () => void report('present'),
};
