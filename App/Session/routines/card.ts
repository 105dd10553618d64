import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, navigate, pop } from '../../Navigation/navigation';
import { alert } from '../../Platform/alert';
import type { JsonApiError } from '../../Services/memberRecords';
import { call, put, type Routine, select } from '../../Store/effects';
import { handleNonRetryableRequestFailure } from '../requestAlert';
import { type PatientAction, PatientTypes, selectPatientProfile } from '../state/patient';
import { memberService } from './memberServices';

/** Keeps a card on file, by the token that the payment service gave for it. */
export function* registerCreditCard({ token, chargeId }: PatientAction<'patientCreditCardRegisterRequest'>): Routine {
  const form = getCurrentRouteName();
  try {
    const api = yield* memberService();
    const { id } = yield* select(selectPatientProfile);
    yield* put(PatientTypes.patientCreditCardRegisterSuccess(yield* call(api.registerCreditCard, id, token)));
  } catch (error) {
    yield* put(PatientTypes.patientCreditCardRegisterFailure(error));
    return yield* handleNonRetryableRequestFailure(I18n.t('error.alert.addCreditCardSaga'));
  }
  // The payment that the card was added for follows at once, and tells how it went.
  if (chargeId) return;
  const leave = () => {
    if (getCurrentRouteName() === form) pop();
  };
  const text = (name: string) => I18n.t(`PaymentScreen.add.success.${name}`);
  alert(text('title'), text('body'), [{ text: text('accept'), onPress: leave }]);
}

type Notice = 'success' | 'failure' | 'addCard' | 'alreadyPaid';

/** Refusals that the member can do something about, or has to know of. Others with the status "400" are passed over. */
const refusals = new Map<string | undefined, Notice>([
  ['user_not_registered_on_stripe', 'addCard'],
  ['charge_not_pending', 'alreadyPaid'],
  ['capturing_stripe_charge_card_error', 'failure'],
]);

function tellOfPayment(notice: Notice, chargeId: string, values: object = {}): void {
  const text = (name: string) => I18n.t(`PaymentScreen.alerts.${notice}.${name}`, { ...values });
  const addCard = () => navigate('addPayment', { chargeId });
  const buttons =
    notice === 'addCard'
      ? [{ text: text('decline') }, { text: text('accept'), onPress: addCard }]
      : [{ text: text('accept') }];
  alert(text('title'), text('body'), buttons);
}

/** Takes the payment that a charge in a conversation asks for. */
export function* chargeCreditCard({ args: { chargeId } }: PatientAction<'patientCreditCardCharge'>): Routine {
  yield* put(PatientTypes.patientCreditCardChargeRequest());
  try {
    const api = yield* memberService();
    const charge = yield* call(api.chargeCreditCard, chargeId);
    yield* put(PatientTypes.patientCreditCardChargeSuccess(charge));
    tellOfPayment('success', chargeId, charge);
  } catch (error) {
    yield* put(PatientTypes.patientCreditCardChargeFailure(error));
    const { status, code } = error as JsonApiError;
    const notice = status === '400' ? refusals.get(code) : 'failure';
    if (notice) tellOfPayment(notice, chargeId);
  }
}
