/** The functions that the app uses. The package's own types would change the type of `fetch` in the whole app. */
export type SurveyService = {
  setAttribute(name: string, value: string): void;
  setUserId(userId: string): void;
  logoutUser(): void;
  /** Shows a survey if the service has one for this event. */
  track(event: string, properties?: Record<string, unknown>): void;
};

export function startSurveyService(environmentId: string): Promise<SurveyService>;
