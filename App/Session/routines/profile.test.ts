import { toast } from '../../Components/windows/toasts';
import { alert } from '../../Platform/alert';
import { playServices, startSession } from '../../Store/testing';
import { PatientTypes } from '../state/patient';
import { navigateWithConsent } from './gates';
import { patientProfileGiveConsent, updateBasicProfile, updateIdCard, updateProfile } from './profile';

jest.mock('../../Platform/alert', () => ({ alert: jest.fn() }));
jest.mock('../../Components/windows/toasts', () => ({ toast: { show: jest.fn() } }));
jest.mock('./gates', () => ({ navigateWithBasicProfile: jest.fn(() => []), navigateWithConsent: jest.fn(() => []) }));

const known = { login: { accessToken: 'token' } };

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test.each([
  ['accepted', { body: { data: { has_consented: true } } }, true],
  ['refused', { status: 503 }, false],
])('a consent that is %s', async (_, answer, isAccepted) => {
  const sent = playServices(() => answer);
  const { run, dispatch, getState } = startSession(known);
  dispatch(PatientTypes.patientProfileGiveConsent([]));
  run(patientProfileGiveConsent);

  await jest.advanceTimersByTimeAsync(499);
  expect(navigateWithConsent).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);

  expect(sent.map(({ body }) => body)).toEqual([{ hasConsented: true, profile_setup_status: 'complete' }]);
  expect(getState().patient).toMatchObject({ giveConsentRunning: false, profile: { hasConsented: isAccepted } });
  expect(navigateWithConsent).toHaveBeenCalledTimes(isAccepted ? 1 : 0);
  expect(alert).toHaveBeenCalledTimes(isAccepted ? 0 : 1);
});

const name = PatientTypes.patientProfileBasicUpdateRequest({ givenName: 'Jo' });

test.each([
  { what: 'name', request: name, save: () => updateBasicProfile(name), kept: { givenName: 'Jo' } },
  {
    what: 'consent',
    request: PatientTypes.patientProfileGiveConsent([]),
    save: patientProfileGiveConsent,
    kept: { hasConsented: true },
  },
])('a new member’s $what is not lost if an older record arrives while it is saved', async ({ request, save, kept }) => {
  playServices(() => ({ body: { data: { given_name: 'Jo', has_consented: true } } }));
  const { run, dispatch, getState } = startSession(known);
  dispatch(request);
  run(save);
  dispatch(PatientTypes.patientProfileFetchSuccess({ givenName: undefined, hasConsented: false }));
  await jest.advanceTimersByTimeAsync(0);
  expect(getState().patient).toMatchObject({ requestRunning: false, giveConsentRunning: false, profile: kept });
});

test.each([
  ['is refused', { status: 503 }, '5145550134', false],
  ['gets lost', 'lost', '5145550134', false],
  ['arrives, and only its answer gets lost', 'lost', '5145550199', true],
])("after an edit that %s, the profile shows the service's data", async (_, answer, held, isChanged) => {
  jest.useRealTimers();
  playServices((line) => {
    if (line.startsWith('GET')) return { body: { data: { phone_number: held } } };
    if (answer === 'lost') throw new TypeError('Failed to fetch');
    return answer as { status: number };
  });
  const { run, dispatch, getState } = startSession({
    ...known,
    patient: { profile: { phoneNumber: '5145550134' } },
  });
  const edit = PatientTypes.patientProfileUpdateRequest({ phoneNumber: '5145550199' });
  dispatch(edit);
  await run(updateProfile, edit);
  expect(getState().patient).toMatchObject({ requestRunning: false, profile: { phoneNumber: held } });
  expect(jest.mocked(toast.show)).toHaveBeenCalledTimes(isChanged ? 0 : 1);
});

test.each([
  ['POST /patients/me/medical_id/upload', 1],
  ['POST /photos', 2],
  ['GET /patients/me/medical_id/download', 3],
  [undefined, 3],
])('a photo ID stops at the first refused request: %s', async (refused, requests) => {
  const place = { url: 'https://store.example/photos', fields: { key: 'k' } };
  const sent = playServices((line) => {
    if (refused && line.endsWith(refused.replace(/^\w+ /, ''))) return { status: 403 };
    return { body: { data: line.endsWith('upload') ? place : { url: 'https://store.example/card.jpg' } } };
  });
  const { run, dispatch, getState } = startSession(known);
  // After a success, the photo-ID screen must not show the error of an earlier attempt.
  dispatch(PatientTypes.patientIdCardUpdateFailure(new Error('The last photo')));

  await run(updateIdCard, PatientTypes.patientIdCardUpdateRequest({ file: new Blob(['picture']) }));

  expect(sent).toHaveLength(requests);
  const { idCardUrl, error } = getState().patient;
  expect(idCardUrl).toBe(refused ? null : 'https://store.example/card.jpg');
  expect(Boolean(error)).toBe(Boolean(refused));
});

test.each([
  ['stored, but its address cannot be read now', { url: 'https://store.example/photos', fields: {} }, true],
  ['given no place at the storage service', {}, false],
])('a photo ID that is %s', async (_, place, isStored) => {
  playServices((line) => (line.endsWith('/download') ? { status: 503 } : { body: { data: place } }));
  const { run, dispatch, getState } = startSession(known);
  const request = PatientTypes.patientIdCardUpdateRequest({ file: new Blob(['picture']), fileUri: 'file://photo.jpg' });
  dispatch(request);
  const ended = run(updateIdCard, request);
  // Returning from the camera reads the record, while the photo is still being sent.
  dispatch(PatientTypes.patientProfileFetchRequest());
  dispatch(PatientTypes.patientProfileFetchSuccess({}));
  expect(getState().patient.requestRunning).toBe(true);
  await ended;
  const { requestRunning, error, idCardUrl } = getState().patient;
  expect([requestRunning, Boolean(error), idCardUrl]).toEqual([false, !isStored, isStored ? 'file://photo.jpg' : null]);
});
