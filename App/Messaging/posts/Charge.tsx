import { memo } from 'react';
import { ActionCard } from '../../Components/cards/ActionCard';
import { I18n } from '../../I18n/I18n';
import { alert } from '../../Platform/alert';
import { PatientTypes } from '../../Session/state/patient';
import { useAppDispatch } from '../../Store/hooks';
import { usePost } from '../conversation/contexts';
import { trackPress } from '../trackPress';

/** "…/charges/ch1/capture" names the charge "ch1". The id becomes part of an authorised request: it is one segment. */
const chargeIdOf = (href: string) => /\/charges\/([^/?#]+)/.exec(href)?.[1];

/** Links carry their texts encoded, records as they are. */
function readable(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Asks for a payment. The card stays as it is when it was made: the alerts tell of that. */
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
    const text = (name: string) => I18n.t(`PaymentScreen.alerts.failure.${name}`);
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
      // Some links tell of a charge without naming it: nothing could be paid by them.
      ctaOnPress={href ? askToPay : undefined}
    />
  );
});
