import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, navigate, pop } from '../../Navigation/navigation';
import { alert } from '../../Platform/alert';
import type { JsonApiError, WireCard } from '../../Services/memberRecords';
import { call, put, type Routine, select } from '../../Store/effects';
import { handleNonRetryableRequestFailure } from '../requestAlert';
import { type PatientAction, PatientTypes, selectPatientProfile } from '../state/patient';
import { memberService } from './memberServices';
import { repeatWhileUnclear } from './repeatWhileUnclear';

const isSameCard = (one: WireCard, other: WireCard | null) =>
  one.last_4_digits === other?.last_4_digits &&
  one.expiration_month === other.expiration_month &&
  one.expiration_year === other.expiration_year;

function* register(token: string): Routine<WireCard> {
  const api = yield* memberService();
  const { id } = yield* select(selectPatientProfile);
  const readUser = () => api.getPenwickV2User(id);
  // Another device may have changed the card since the page was opened.
  const { creditCard: before } = yield* repeatWhileUnclear(readUser);
  try {
    return yield* call(api.registerCreditCard, id, token);
  } catch (error) {
    // Each token works only once. If a browser loses the answer, it sends the request again, and the service refuses
    // it.
    const user = yield* repeatWhileUnclear(readUser);
    // After a refusal, too, members must see the card that their next payment will charge.
    yield* put(PatientTypes.penwickV2UserFetchSuccess(user));
    if (!user.creditCard || isSameCard(user.creditCard, before)) throw error;
    return user.creditCard;
  }
}

/** Saves a payment card, using the payment service's token for it. */
export function* registerCreditCard({ token, chargeId }: PatientAction<'patientCreditCardRegisterRequest'>): Routine {
  const form = getCurrentRouteName();
  try {
    yield* put(PatientTypes.patientCreditCardRegisterSuccess(yield* register(token)));
  } catch (error) {
    yield* handleNonRetryableRequestFailure(I18n.t('error.alert.addCreditCardSaga'));
    // Hides the spinner. Until here, another press would be ignored.
    return void (yield* put(PatientTypes.patientCreditCardRegisterFailure(error)));
  }
  // The payment that needs the card follows at once, and shows its own message.
  if (chargeId) return;
  const leave = () => {
    if (getCurrentRouteName() === form) pop();
  };
  const text = I18n.group('PaymentScreen.add.success');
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

/** If the payment is no longer pending at a second attempt, the first one has succeeded. */
function* capture(chargeId: string): Routine<object> {
  const api = yield* memberService();
  let attempts = 0;
  try {
    return yield* repeatWhileUnclear(() => {
      attempts += 1;
      return api.chargeCreditCard(chargeId);
    }, 2);
  } catch (error) {
    if (attempts > 1 && (error as JsonApiError).code === 'charge_not_pending') return {};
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
