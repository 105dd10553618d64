import { PrimaryButton } from '../Components/buttons/Buttons';
import { List } from '../Components/cards/List';
import { ListItem } from '../Components/cards/ListItem';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { navigate, routeNameToAnalyticsName } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import { device } from '../Platform/device';
import { type CreditCard as Card, selectPatientProfile } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { AccountPage, accountStyles, wideButton } from './AccountPage';
import { CreditCard } from './CreditCard';

const text = I18n.group('PaymentScreen');

function CardOnFile({ card: { name, last4Digits, expirationMonth, expirationYear } }: { card: Card }) {
  const number = `**** **** **** ${last4Digits}`;
  const expiry = `${expirationMonth}/${expirationYear}`;
  if (device.platform !== 'web') {
    return (
      <CreditCard focused="number" name={name} number={number} expiry={expiry} testID="mobile-view-card-container" />
    );
  }
  // These titles are in English in both languages.
  const rows = [
    ['Name', 'name', name, 'web-payment-screen-card-name'],
    ['Card Number', 'last4Digits', number, 'web-payment-screen-card-last4digits'],
    ['Expiration', 'expiration', expiry, 'web-payment-screen-card-expiration'],
  ] as const;
  return (
    <List>
      {rows.map(([title, analyticsName, value, testID]) => (
        <ListItem
          key={title}
          title={title}
          rightTitle={value}
          hideIconComponent
          analyticsName={analyticsName}
          testID={testID}
        />
      ))}
    </List>
  );
}

/** The card that pays for care outside the coverage. A link can open the page even when there is no card. */
export function PaymentScreen({ route }: ScreenProps) {
  const { creditCard } = useAppSelector(selectPatientProfile);
  return (
    <AccountPage style={accountStyles.column} footer={<TessarinBranding />}>
      {creditCard && <CardOnFile card={creditCard} />}
      <Typography>{text('body', { productName: I18n.t('ProductName') })}</Typography>
      <PrimaryButton
        style={wideButton}
        title={text(creditCard ? 'edit.button' : 'add.title')}
        analyticsName={routeNameToAnalyticsName(route.name)}
        onPress={() => navigate('addPayment')}
      />
    </AccountPage>
  );
}

export default PaymentScreen;
