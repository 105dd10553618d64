/** What the app uses of the package. Its own types would change those of `fetch` in the whole app. */
export type SurveyService = {
  setAttribute(name: string, value: string): void;
  setUserId(userId: string): void;
  logoutUser(): void;
  /** Shows a survey where the service has one to ask. */
  track(event: string, properties?: Record<string, unknown>): void;
};

export function startSurveyService(environmentId: string): Promise<SurveyService>;
