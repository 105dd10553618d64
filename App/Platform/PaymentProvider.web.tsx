import type { PaymentProvider as PaymentProviderType } from './payments.types';

/** A browser has no such context: the field brings the key itself. It stands apart since the first screen has no field. */
export const PaymentProvider: PaymentProviderType = ({ children }) => children;
