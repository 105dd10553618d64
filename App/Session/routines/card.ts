import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, navigate, pop } from '../../Navigation/navigation';
import { alert } from '../../Platform/alert';
import type { JsonApiError, WireCard } from '../../Services/memberRecords';
import { call, delay, put, type Routine, select } from '../../Store/effects';
import { handleNonRetryableRequestFailure } from '../requestAlert';
import { type CreditCard, type PatientAction, PatientTypes, selectPatientProfile } from '../state/patient';
import { memberService } from './memberServices';

/** Without a status, the answer was lost, but the service may have carried out the request. */
const isLost = (error: unknown) => (error as JsonApiError).status === undefined;

const isSameCard = (one: WireCard, other: CreditCard | null | undefined) =>
  other &&
  one.last_4_digits === other.last4Digits &&
  one.expiration_month === other.expirationMonth &&
  one.expiration_year === other.expirationYear;

function* register(token: string): Routine<WireCard> {
  const api = yield* memberService();
  const { id, creditCard: before } = yield* select(selectPatientProfile);
  try {
    return yield* call(api.registerCreditCard, id, token);
  } catch (error) {
    // Each token works only once. If a browser loses the answer, it sends the request again, and the service refuses
    // it.
    const { creditCard } = yield* call(api.getPenwickV2User, id);
    // False means that the card that was on file before is unknown, so there is nothing to compare with.
    if (!creditCard || before === false || isSameCard(creditCard, before)) throw error;
    return creditCard;
  }
}

/** Saves a payment card, using the payment service's token for it. */
export function* registerCreditCard({ token, chargeId }: PatientAction<'patientCreditCardRegisterRequest'>): Routine {
  const form = getCurrentRouteName();
  try {
    yield* put(PatientTypes.patientCreditCardRegisterSuccess(yield* register(token)));
  } catch (error) {
    yield* put(PatientTypes.patientCreditCardRegisterFailure(error));
    return yield* handleNonRetryableRequestFailure(I18n.t('error.alert.addCreditCardSaga'));
  }
  // The payment that needs the card follows at once, and shows its own message.
  if (chargeId) return;
  const leave = () => {
    if (getCurrentRouteName() === form) pop();
  };
  const text = (name: string) => I18n.t(`PaymentScreen.add.success.${name}`);
  alert(text('title'), text('body'), [{ text: text('accept'), onPress: leave }]);
}

type Notice = 'success' | 'failure' | 'addCard' | 'alreadyPaid';

/** The refusals that the member should know about. All others with the status "400" are ignored. */
const refusals = new Map<string | undefined, Notice>([
  ['user_not_registered_on_stripe', 'addCard'],
  ['charge_not_pending', 'alreadyPaid'],
  ['capturing_stripe_charge_card_error', 'failure'],
]);

function showPaymentAlert(notice: Notice, chargeId: string, values: object = {}): void {
  const text = (name: string) => I18n.t(`PaymentScreen.alerts.${notice}.${name}`, { ...values });
  const addCard = () => navigate('addPayment', { chargeId });
  const buttons =
    notice === 'addCard'
      ? [{ text: text('decline') }, { text: text('accept'), onPress: addCard }]
      : [{ text: text('accept') }];
  alert(text('title'), text('body'), buttons);
}

const PAUSE_MILLISECONDS = 2000;

/** Tries again if the answer was lost. If the payment is then no longer pending, the first attempt has succeeded. */
function* capture(chargeId: string): Routine<object> {
  const api = yield* memberService();
  try {
    return yield* call(api.chargeCreditCard, chargeId);
  } catch (error) {
    if (!isLost(error)) throw error;
  }
  yield* delay(PAUSE_MILLISECONDS);
  try {
    return yield* call(api.chargeCreditCard, chargeId);
  } catch (error) {
    if ((error as JsonApiError).code === 'charge_not_pending') return {};
    throw error;
  }
}

/** Pays a charge from a conversation. */
export function* chargeCreditCard({ args: { chargeId } }: PatientAction<'patientCreditCardCharge'>): Routine {
  yield* put(PatientTypes.patientCreditCardChargeRequest());
  try {
    const charge = yield* capture(chargeId);
    yield* put(PatientTypes.patientCreditCardChargeSuccess(charge));
    showPaymentAlert('success', chargeId, charge);
  } catch (error) {
    yield* put(PatientTypes.patientCreditCardChargeFailure(error));
    const { status, code } = error as JsonApiError;
    const notice = status === '400' ? refusals.get(code) : 'failure';
    if (notice) showPaymentAlert(notice, chargeId);
  }
}
