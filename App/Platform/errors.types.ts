import type { ComponentType, PropsWithChildren } from 'react';

export type ErrorEvent = { message?: string; [field: string]: unknown };
export type Breadcrumb = {
  category?: string;
  level?: 'info' | 'warning' | 'error';
  message?: string;
  data?: Record<string, unknown>;
};

export type ErrorReportingOptions = {
  dsn: string;
  environment: string;
  release: string;
  serverName: string;
  enableAutoSessionTracking: boolean;
  deactivateStacktraceMerging: boolean;
  beforeSend(event: ErrorEvent): ErrorEvent | null;
  beforeBreadcrumb(breadcrumb: Breadcrumb): Breadcrumb | null;
};

/** Reports errors to the developers. No call throws, and none may contain a token or a member's texts. */
export interface Errors {
  init(options: ErrorReportingOptions): void;
  setTag(name: string, value: string): void;
  setUser(user: { id: string } | null): void;
  captureException(error: unknown, context?: { extra?: Record<string, unknown> }): void;
  captureMessage(message: string, context?: { level?: 'info' | 'warning'; extra?: Record<string, unknown> }): void;
  addBreadcrumb(breadcrumb: Breadcrumb): void;
  /** Records touches on its children as breadcrumbs. */
  TouchBoundary: ComponentType<PropsWithChildren>;
  nativeCrash(): void;
}
