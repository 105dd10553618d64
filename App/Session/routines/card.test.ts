import { getCurrentRouteName, navigate, pop } from '../../Navigation/navigation';
import { alert } from '../../Platform/alert';
import { playServices, startSession } from '../../Store/testing';
import { PatientTypes } from '../state/patient';
import { chargeCreditCard, registerCreditCard } from './card';

jest.mock('../../Navigation/navigation', () => ({
  getCurrentRouteName: jest.fn(),
  navigate: jest.fn(),
  pop: jest.fn(),
}));
jest.mock('../../Platform/alert', () => ({ alert: jest.fn() }));

const known = { login: { accessToken: 'token' }, patient: { profile: { id: 'm1' } } };
const shown = jest.mocked(alert);
const press = (title: string) => shown.mock.lastCall?.[2]?.find(({ text }) => text === title)?.onPress?.();
const refusal = (status: string, code?: string) => ({ status: Number(status), body: { errors: [{ status, code }] } });

beforeEach(() => jest.clearAllMocks());

describe('a payment', () => {
  const pay = () =>
    startSession(known).run(chargeCreditCard, PatientTypes.patientCreditCardCharge({ chargeId: 'ch1' }));

  test.each([
    ['taken', { body: { data: { amount: '25.00' } } }, 'Payment Successful'],
    ['already taken', refusal('400', 'charge_not_pending'), 'Already Paid'],
    ['refused by the bank', refusal('400', 'capturing_stripe_charge_card_error'), 'Error'],
    ['refused for any other reason', refusal('400', 'other'), undefined],
    ['refused without a reason', { status: 400 }, 'Error'],
  ])('%s shows the alert that fits, or none', async (_, answer, title) => {
    const sent = playServices(() => answer);
    await pay();
    expect(sent).toEqual([{ line: expect.stringMatching(/^POST .*\/v1\/charges\/ch1\/capture$/), body: undefined }]);
    expect(shown.mock.calls.map(([text]) => text)).toEqual(title ? [title] : []);
  });

  test('without a card opens the form for one, with the id of the payment', async () => {
    playServices(() => refusal('400', 'user_not_registered_on_stripe'));
    await pay();
    press('Add Card');
    expect(navigate).toHaveBeenCalledWith('addPayment', { chargeId: 'ch1' });
  });
});

const lost = () => {
  throw new TypeError('Failed to fetch');
};

test.each([
  ['had succeeded', refusal('400', 'charge_not_pending'), 'Payment Successful', 2],
  ['had failed, and is refused now', refusal('400', 'capturing_stripe_charge_card_error'), 'Error', 2],
  ['fails every time', refusal('500'), 'Error', 3],
])('a payment whose answer was lost is sent again: it %s', async (_, second, title, times) => {
  jest.useFakeTimers();
  const sent = playServices(() => (sent.length === 1 ? lost() : second));
  const ended = startSession(known).run(chargeCreditCard, PatientTypes.patientCreditCardCharge({ chargeId: 'ch1' }));
  await jest.advanceTimersByTimeAsync(6000);
  jest.useRealTimers();
  await ended;
  expect(sent).toHaveLength(times);
  expect(shown.mock.calls.map(([text]) => text)).toEqual([title]);
});

test('on a connection that hangs, a payment is sent twice, because the second answer tells whether it has succeeded', async () => {
  jest.useFakeTimers();
  const sent = playServices(async () => {
    await new Promise((resolve) => setTimeout(resolve, 18_000));
    return sent.length === 1 ? lost() : refusal('400', 'charge_not_pending');
  });
  startSession(known).run(chargeCreditCard, PatientTypes.patientCreditCardCharge({ chargeId: 'ch1' }));
  await jest.advanceTimersByTimeAsync(60_000);
  jest.useRealTimers();
  expect(shown.mock.calls.map(([text]) => text)).toEqual(['Payment Successful']);
});

describe('a new card', () => {
  const attributes = { cardholder_name: 'Ana', last_4_digits: '4242', expiration_month: 4, expiration_year: 2031 };

  test.each([
    ['closes its form', 'addPayment', 1],
    ['does not close a call that has opened in the meantime', 'videoCall', 0],
  ])('%s', async (_, top, closed) => {
    playServices(() => ({ body: { data: { attributes } } }));
    jest.mocked(getCurrentRouteName).mockReturnValueOnce('addPayment').mockReturnValue(top);
    const { run, getState } = startSession(known);
    await run(registerCreditCard, PatientTypes.patientCreditCardRegisterRequest('tok_1'));
    press('Finish');
    expect(getState().patient.profile.creditCard).toMatchObject({ last4Digits: '4242' });
    expect(pop).toHaveBeenCalledTimes(closed);
  });

  const refused = () => refusal('400', 'token_already_used');
  const other = { ...attributes, last_4_digits: '1881' };

  test.each([
    ['got lost', 'the new card', lost, other, 'Card Added/Updated'],
    ['got lost', 'the old card', lost, attributes, 'Error'],
    ['was a refusal', 'the new card', refused, other, 'Card Added/Updated'],
    ['was a refusal', 'the old card', refused, attributes, 'Error'],
  ])('whose answer %s is checked against the service, which has %s', async (_, _held, answer, credit_card, title) => {
    let held = attributes;
    playServices((line) => {
      if (!line.startsWith('POST')) return { body: { data: { credit_card: held } } };
      held = credit_card;
      return answer();
    });
    jest.useFakeTimers();
    const { run, dispatch, getState } = startSession(known);
    const request = PatientTypes.patientCreditCardRegisterRequest('tok_1');
    const ended = run(registerCreditCard, request);
    await jest.advanceTimersByTimeAsync(99);
    // The member presses again before a message about a failure, which nobody answers. The form must not wait for it.
    if (title === 'Error') dispatch(request);
    await jest.advanceTimersByTimeAsync(1);
    jest.useRealTimers();
    expect(shown.mock.calls.map(([text]) => text)).toEqual([title]);
    press('Ok');
    await ended;
    expect(getState().patient.patientCreditCardRegisterRunning).toBe(false);
  });

  test('is saved although the member’s old card could not be read at first', async () => {
    let readings = 0;
    playServices((line) => {
      if (line.startsWith('POST')) return { body: { data: { attributes } } };
      readings += 1;
      return readings === 1 ? { status: 500 } : { body: { data: {} } };
    });
    jest.useFakeTimers();
    startSession(known).run(registerCreditCard, PatientTypes.patientCreditCardRegisterRequest('tok_1'));
    await jest.advanceTimersByTimeAsync(2000);
    jest.useRealTimers();
    expect(shown.mock.calls.map(([text]) => text)).toEqual(['Card Added/Updated']);
  });

  test('for a payment shows no message, because the payment does', async () => {
    playServices(() => ({ body: { data: { attributes } } }));
    await startSession(known).run(registerCreditCard, PatientTypes.patientCreditCardRegisterRequest('tok_1', 'ch1'));
    expect(alert).not.toHaveBeenCalled();
  });
});
