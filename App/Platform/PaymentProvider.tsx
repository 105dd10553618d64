import { StripeProvider } from '@stripe/stripe-react-native';
import type { ReactElement } from 'react';
import type { PaymentProvider as PaymentProviderType } from './payments.types';

export const PaymentProvider: PaymentProviderType = ({ publishableKey, children }) => (
  <StripeProvider publishableKey={publishableKey}>{children as ReactElement}</StripeProvider>
);
