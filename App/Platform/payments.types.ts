import type { ComponentType, PropsWithChildren } from 'react';

/** The payment service's context for everything below it. */
export type PaymentProvider = ComponentType<PropsWithChildren<{ publishableKey: string }>>;
