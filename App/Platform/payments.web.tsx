import { createContext } from 'react';
import type { PaymentProvider as PaymentProviderType } from './payments.types';

/** The key under which a card field of this page asks the payment service for a token. */
export const PaymentKey = createContext('');

export const PaymentProvider: PaymentProviderType = ({ publishableKey, children }) => (
  <PaymentKey value={publishableKey}>{children}</PaymentKey>
);
