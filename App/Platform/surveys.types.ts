export type SurveyState = 'ready' | 'none' | 'disabled';

export interface Surveys {
  configure(environmentId: string): void;
  setVisitorAttribute(name: string, value: string): void;
  setUserIdentifier(userId: string): void;
  logout(): void;
  track(event: string): Promise<SurveyState>;
  trackWithProperties(event: string, properties: Record<string, unknown>, userId: string | null): Promise<SurveyState>;
  /** Shows the survey that was last reported as "ready". */
  present(): void;
}
