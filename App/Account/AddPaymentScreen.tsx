import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { FormTextInput } from '../Components/forms/FormTextInput';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { routeNameToAnalyticsName } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import { CardField } from '../Platform/payments';
import type { CardFieldHandle, TokenResult } from '../Platform/payments.types';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors, Fonts, Metrics } from '../Themes';
import { AccountPage, accountStyles } from './AccountPage';
import { CreditCard } from './CreditCard';

const text = I18n.group('PaymentScreen.add');

const look = {
  backgroundColor: Colors.elementsBg,
  borderColor: Colors.elementsBorder,
  borderRadius: Metrics.baseMargin / 2,
  color: Colors.text,
  placeholderColor: Colors.textDisabled,
  errorColor: Colors.errorText,
  fontSize: Fonts.size.regular,
};

type NameField = { value: string; error?: string };

/**
 * After the card is registered, charges the payment that it was added for, once. Only a card sent from this screen
 * counts, so that neither an earlier registration nor a link with a payment's id can take money.
 */
function useFollowingPayment(chargeId: string | undefined, goBack: () => void): { onSend: () => void } {
  const dispatch = useAppDispatch();
  const { patientCreditCardRegisterSuccess } = useAppSelector(selectPatientState);
  const hasSent = useRef(false);
  const pay = useEffectEvent(() => {
    if (!chargeId || !hasSent.current) return;
    hasSent.current = false;
    dispatch(PatientTypes.patientCreditCardCharge({ chargeId }));
    goBack();
  });
  useEffect(() => {
    if (patientCreditCardRegisterSuccess) pay();
  }, [patientCreditCardRegisterSuccess]);
  return {
    onSend: () => {
      hasSent.current = true;
    },
  };
}

/**
 * Registers a payment card, or replaces the one on file. Only the payment service's own field sees the card's number.
 */
export function AddPaymentScreen({ navigation, route, ...own }: ScreenProps<'addPayment'> & { chargeId?: string }) {
  const chargeId = own.chargeId ?? route.params?.chargeId;
  const dispatch = useAppDispatch();
  const { profile, patientCreditCardRegisterRunning } = useAppSelector(selectPatientState);
  const [firstName, setFirstName] = useState<NameField>({ value: profile.givenName ?? '' });
  const [lastName, setLastName] = useState<NameField>({ value: profile.familyName ?? '' });
  const [isTokenising, setIsTokenising] = useState(false);
  const cardField = useRef<CardFieldHandle>(null);
  const { onSend } = useFollowingPayment(chargeId, () => navigation.goBack());
  const isBusy = isTokenising || patientCreditCardRegisterRunning;

  // The field's ref can't tell, because it is also empty while a call covers the screen.
  const hasLeft = useRef(false);
  useEffect(
    () => () => {
      hasLeft.current = true;
    },
    [],
  );

  async function save() {
    if (!cardField.current) return;
    setIsTokenising(true);
    const name = `${firstName.value} ${lastName.value}`;
    const { token, error } = await cardField.current
      .createToken({ type: 'Card', name, currency: 'cad' })
      .catch(({ message }): TokenResult => ({ error: { message } }));
    // A member who has left the screen no longer wants the card to be registered.
    if (hasLeft.current) return;
    if (token) {
      onSend();
      dispatch(PatientTypes.patientCreditCardRegisterRequest(token.id, chargeId));
    } else {
      dispatch(PatientTypes.patientCreditCardRegisterFailure(JSON.stringify(error)));
    }
    setIsTokenising(false);
  }

  const nameInput = ({ value, error }: NameField, change: (field: NameField) => void) => ({
    value,
    error,
    onChangeText: (typed: string) => change({ value: typed, error }),
    onBlur: () => change({ value, error: value ? undefined : text('required') }),
    autoCapitalize: 'words' as const,
  });

  return (
    <AccountPage isBusy={isBusy} style={accountStyles.column}>
      <CreditCard />
      <Typography>{text('description')}</Typography>
      <View>
        <FormTextInput
          {...nameInput(firstName, setFirstName)}
          label={text('firstName')}
          autoComplete="cc-given-name"
          testID="firstNameInput"
        />
        <FormTextInput
          {...nameInput(lastName, setLastName)}
          label={text('lastName')}
          autoComplete="cc-family-name"
          testID="lastNameInput"
        />
      </View>
      <CardField ref={cardField} look={look} />
      <Button
        title={text('save')}
        widthVariant="full"
        analyticsName={routeNameToAnalyticsName(route.name)}
        disabled={isBusy}
        onPress={save}
      />
    </AccountPage>
  );
}

export default AddPaymentScreen;
