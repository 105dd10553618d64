import * as Sentry from '@sentry/react-native';
import type { Breadcrumb, Errors } from './errors.types';

export const errors: Errors = {
  init: ({ beforeSend, beforeBreadcrumb, ...options }) =>
    Sentry.init({
      ...options,
      // The package's types list every field of an event, ours don't.
      beforeSend: (event) => beforeSend({ ...event }) as typeof event | null,
      beforeBreadcrumb: (breadcrumb) => beforeBreadcrumb(breadcrumb as Breadcrumb) as typeof breadcrumb | null,
    }),
  setTag: (name, value) => Sentry.setTag(name, value),
  setUser: (user) => Sentry.setUser(user),
  captureException: (error, context) => void Sentry.captureException(error, context),
  captureMessage: (message, context) => void Sentry.captureMessage(message, context),
  addBreadcrumb: (breadcrumb) => Sentry.addBreadcrumb(breadcrumb),
  TouchBoundary: ({ children }) => <Sentry.TouchEventBoundary>{children}</Sentry.TouchEventBoundary>,
  nativeCrash: () => Sentry.nativeCrash(),
};
