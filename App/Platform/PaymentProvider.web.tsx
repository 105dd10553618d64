import type { PaymentProvider as PaymentProviderType } from './payments.types';

/**
 * Browsers need no provider, because the card field sets the key itself. This is a separate file so that the first
 * screen doesn't load the card field.
 */
export const PaymentProvider: PaymentProviderType = ({ children }) => children;
