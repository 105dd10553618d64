import { memo } from 'react';
import { ActionCard } from '../../Components/cards/ActionCard';
import { I18n } from '../../I18n/I18n';
import { alert } from '../../Platform/alert';
import { PatientTypes } from '../../Session/state/patient';
import { useAppDispatch } from '../../Store/hooks';
import { usePost } from '../conversation/contexts';
import { trackPress } from '../trackPress';

/** "…/charges/ch1/capture" has the id "ch1". It can't contain a slash, since it goes into an authorised address. */
const chargeIdOf = (href: string) => /\/charges\/([^/?#]+)/.exec(href)?.[1];

/** Texts are encoded in links, but not in records. */
function readable(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Asks for a payment. The card doesn't change after paying, because alerts show the result. */
export const Charge = memo(() => {
  const { post } = usePost();
  const dispatch = useAppDispatch();
  const { amount = '', description, href } = post.actionContext ?? {};
  const subject = readable(String(description ?? ''));

  function charge() {
    const chargeId = chargeIdOf(String(href));
    if (chargeId) {
      dispatch(PatientTypes.patientCreditCardCharge({ chargeId }));
      return;
    }
    const text = I18n.group('PaymentScreen.alerts.failure');
    alert(text('title'), text('body'), [{ text: text('accept') }]);
  }

  function askToPay() {
    trackPress('Payment tap');
    alert(
      I18n.t('PaymentScreen.alerts.charge.title'),
      I18n.t('PaymentScreen.alerts.charge.body', { amount, description: subject }),
      [
        { text: I18n.t('PaymentScreen.alerts.charge.decline'), style: 'cancel' },
        { text: I18n.t('PaymentScreen.alerts.charge.accept'), onPress: charge },
      ],
    );
  }

  return (
    <ActionCard
      title={I18n.t('ConversationScreen.charge.body')}
      subtitle={subject}
      iconName="credit-card-outline"
      ctaTitle={I18n.t('ConversationScreen.charge.button', { amount: `$${amount}` })}
      // Some links don't name a charge, so they can't be used to pay.
      ctaOnPress={href ? askToPay : undefined}
    />
  );
});
