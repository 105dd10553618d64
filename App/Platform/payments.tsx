import { createToken, StripeProvider, CardField as VendorField } from '@stripe/stripe-react-native';
import { type ReactElement, useImperativeHandle } from 'react';
import type { CardField as CardFieldType, PaymentProvider as PaymentProviderType } from './payments.types';

export const PaymentProvider: PaymentProviderType = ({ publishableKey, children }) => (
  <StripeProvider publishableKey={publishableKey}>{children as ReactElement}</StripeProvider>
);

export const CardField: CardFieldType = ({ ref, look: { color, errorColor, ...look } }) => {
  // The service knows the field that is shown.
  useImperativeHandle(ref, () => ({ createToken }), []);
  return (
    <VendorField
      postalCodeEnabled={false}
      cardStyle={{ ...look, textColor: color, textErrorColor: errorColor, cursorColor: color, borderWidth: 1 }}
      style={{ height: 50 }}
    />
  );
};
