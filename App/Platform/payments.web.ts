import type { PaymentProvider as PaymentProviderType } from './payments.types';

/** A browser has no such context: its requests to the payment service carry the key themselves. */
export const PaymentProvider: PaymentProviderType = ({ children }) => children;
