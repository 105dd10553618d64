import settings from 'deployment-settings';
import { idle } from './idle';
import { type SurveyService, startSurveyService } from './surveyPackage';
import { surveyRecorder } from './surveyRecorder';
import type { Surveys } from './surveys.types';

let service: Promise<SurveyService> | undefined;

/** The service's script is large and not urgent, so it is loaded later. Until then, calls wait and keep their order. */
function tell(use: (service: SurveyService) => void): void {
  service?.then(use).catch(() => {}); // A lost event costs one survey at most.
}

const surveyService: Surveys = {
  configure(environmentId) {
    if (!environmentId) return;
    service = idle().then(() => startSurveyService(environmentId));
    tell(() => {});
  },
  setVisitorAttribute: (name, value) => tell((sprig) => sprig.setAttribute(name, value)),
  setUserIdentifier: (userId) => tell((sprig) => sprig.setUserId(userId)),
  logout: () => tell((sprig) => sprig.logoutUser()),
  // In browsers, the service shows its surveys itself.
  async track(event) {
    tell((sprig) => sprig.track(event));
    return 'none';
  },
  async trackWithProperties(event, properties) {
    tell((sprig) => sprig.track(event, properties));
    return 'none';
  },
  present: () => {},
};

export const surveys: Surveys = settings.SURVEY_RECORDER ? surveyRecorder : surveyService;
