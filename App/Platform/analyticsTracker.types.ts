export type SelfDescribing = { schema: string; data: Record<string, unknown> };

export type TrackerOptions = {
  namespace: string;
  endpoint: string;
  appId: string;
  foregroundTimeoutSeconds: number;
  backgroundTimeoutSeconds: number;
};

export type StructuredEvent = {
  category: string;
  action: string;
  label?: string;
  property?: string;
  value?: number;
};

/** Sends events to one collector, without reporting whether they have arrived. */
export interface AnalyticsTracker {
  create(options: TrackerOptions): void;
  removeAll(): void;
  trackSelfDescribing(event: SelfDescribing, entities: SelfDescribing[]): void;
  trackStructured(event: StructuredEvent, entities: SelfDescribing[]): void;
  trackScreenView(screen: { name: string; type?: string }, entities: SelfDescribing[]): void;
  setSubject(userId: string | null): void;
}
