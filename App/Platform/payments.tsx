import { createToken, CardField as VendorField } from '@stripe/stripe-react-native';
import { useImperativeHandle } from 'react';
import type { CardField as CardFieldType } from './payments.types';

export const CardField: CardFieldType = ({ ref, look: { color, errorColor, ...look } }) => {
  // The package finds the visible card field by itself.
  useImperativeHandle(ref, () => ({ createToken }), []);
  return (
    <VendorField
      postalCodeEnabled={false}
      cardStyle={{ ...look, textColor: color, textErrorColor: errorColor, cursorColor: color, borderWidth: 1 }}
      style={{ height: 50 }}
    />
  );
};
