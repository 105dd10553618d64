import { device } from '../Platform/device';
import { mapEncoutersFromCoreDataV1, mapPatientFromCoreDataV1 } from './coreDataMappers';
import {
  normalizeChallengedInvitation,
  normalizeFamilyMember,
  normalizeOrganization,
  normalizeUserV2,
  normalizeUserV2Eligibilities,
} from './memberNormalizers';
import { picturePart } from './uploadPicture';

jest.mock('../Config/AppConfig', () => ({ AppConfig: { BRAND_ID: 'qel' } }));
jest.mock('../Platform/device', () => ({ device: { platform: 'ios' } }));

const card = { cardholder_name: 'Ada Example', last_4_digits: '4242', expiration_month: 12, expiration_year: 2030 };

test('a user of the member service', () => {
  const user = {
    health_resources: [{ type: 'benefit', call_to_action: { link_url: { en: 'a', fr: 'b' } } }],
    content_tags: [{ name: 'region-on' }],
    credit_card: card,
    eligible_services: { qel: { wellness_habits: { family_access: 'none' } }, other: {} },
    cobrands: [{ id: 'acme' }, 'fern', 7],
  };
  expect(normalizeUserV2(user)).toEqual({
    healthResources: [{ type: 'benefit', callToAction: { linkUrl: { en: 'a', fr: 'b' } } }],
    contentTags: ['region-on'],
    creditCard: card,
    eligibleServices: { wellness_habits: { family_access: 'none' } },
    eligibleBrands: ['qel', 'other'],
    hasFamilyAccess: false,
    cobrands: [{ id: 'acme' }, { id: 'fern' }, { id: '7' }],
  });
  expect(normalizeUserV2({ eligible_services: { other: { legal: { family_access: 'all' } } } })).toEqual({
    healthResources: [],
    contentTags: [],
    creditCard: null,
    eligibleServices: {},
    eligibleBrands: ['other'],
    hasFamilyAccess: false,
    cobrands: [],
  });
  expect(normalizeUserV2({ eligible_services: { qel: { legal: {} } } }).hasFamilyAccess).toBe(true);
  const { cardholder_name: _, ...nameless } = card;
  expect(normalizeUserV2({ credit_card: { ...nameless, cardholder_name: null } }).creditCard).toEqual(nameless);
});

const strict = { forced_mfa: true, forced_mobile_session_inactivity: true };
const covered = (brand_id: string, status: string, demands = {}) => ({
  id: `${brand_id}-${status}`,
  plan_id: 'plan-7',
  start_date: '2024-01-01',
  end_date: null,
  status,
  eligibility_record: {
    id: 'r1',
    participant_id: 'P-100',
    organization: { id: 'o1', name: 'Acme', brand_id, ...demands },
  },
});
const incomplete = { id: 'x', status: 'active', eligibility_record: null };

test.each([
  ['an employer of another brand', 'ios', [covered('qel', 'active'), covered('other', 'active', strict)], true, true],
  ['coverage that has ended', 'ios', [covered('qel', 'ended', strict)], false, false],
  ['a browser', 'web', [covered('qel', 'active', strict)], true, false],
  ['an incomplete record beside it', 'android', [incomplete, covered('qel', 'active', strict)], true, true],
])('security rules of employers: %s', (_, platform, intervals, isMfaRequired, isForcedSessionInactivityRequired) => {
  jest.replaceProperty(device, 'platform', platform as typeof device.platform);
  const eligibilities = normalizeUserV2Eligibilities(intervals);
  expect(eligibilities).toMatchObject({ isMfaRequired, isForcedSessionInactivityRequired });
  expect(eligibilities.eligibilityIntervals).toMatchObject([
    {
      planId: 'plan-7',
      startDate: '2024-01-01',
      eligibilityRecord: { participantId: 'P-100', organization: { id: 'o1' } },
    },
  ]);
});

test('an organisation has a name in both languages', () => {
  const named = (display_name?: object) => normalizeOrganization({ id: 'o1', name: 'Acme', display_name }).displayName;
  expect(named()).toEqual({ en: 'Acme', fr: 'Acme' });
  expect(named({ en: 'Acme Ltd', fr: '' })).toEqual({ en: 'Acme Ltd', fr: 'Acme' });
});

test.each([
  [['get', 'put', 'delete'], 'delete'],
  [['get', 'put'], 'put'],
  [['get'], 'none'],
  [undefined, undefined],
])('the methods %j of a family member allow: %s', (methods, permissions) => {
  const attributes = { first_name: 'Bo', last_name: 'Example', type: 'child' };
  const links = { self: { meta: { methods } }, healthcard: { href: 'https://store.test/card' } };
  expect(normalizeFamilyMember({ id: 'fm-2', attributes, links })).toMatchObject({
    id: 'fm-2',
    givenName: 'Bo',
    familyName: 'Example',
    type: 'child',
    healthcardUrl: 'https://store.test/card',
    permissions,
  });
});

test('an invitation with its form', () => {
  const text = { en: 'Employee number', fr: "Numéro d'employé" };
  const form = { title: text, fields_operation: 'join', challenge_attribute: 'employee_id' };
  const field = {
    label: text,
    info_tip: { title: text },
    required_error: text,
    invalid_error: text,
    operation: 'upper',
  };
  const organization = { id: 'o1', name: 'Acme' };
  const invitation = { id: 'i1', organization, challenge_form: { ...form, fields: [field] } };
  expect(normalizeChallengedInvitation(invitation)).toMatchObject({
    id: 'i1',
    organization: { id: 'o1' },
    challengeForm: {
      title: text,
      fieldsOperation: 'join',
      challengeAttribute: 'employee_id',
      fields: [{ label: text, infoTip: { title: text }, requiredError: text, invalidError: text, operation: 'upper' }],
    },
  });
  expect(normalizeChallengedInvitation({ id: 'i2', challenge_form: form }).challengeForm?.fields).toBeUndefined();
});

const patient = {
  id: '1201',
  given_name: 'Ada',
  preferred_name: 'Addy',
  has_consented: true,
  preferred_language: 'en',
};

test("a member from core data keeps some of the service's field names", () => {
  const mapped = mapPatientFromCoreDataV1(patient);
  expect(mapped).toMatchObject({
    id: '1201',
    givenName: 'Ada',
    preferredName: 'Addy',
    preferred_name: 'Addy',
    hasConsented: true,
    preferred_language: 'en',
  });
  expect(Object.keys(mapped)).not.toEqual(expect.arrayContaining(['given_name']));
  expect(Object.keys(mapped)).not.toEqual(expect.arrayContaining(['has_consented']));
});

test('an encounter without its patient does not hide the others', () => {
  const encounters = mapEncoutersFromCoreDataV1([
    { id: 301, careplans: [], end_time: '2024-05-01T12:00:00Z', patient, reason: 'Cough' },
    { id: 302, is_open: true },
  ]);
  expect(encounters).toMatchObject([
    { id: '301', carePlans: [], endTime: '2024-05-01T12:00:00Z', patient: { givenName: 'Ada' }, reason: 'Cough' },
    // The undefined note is listed, so that merging this into the old visit removes the note.
    { id: '302', isOpen: true, patient: null, note: undefined },
  ]);
  expect(encounters[0]).not.toHaveProperty('careplans');
});

test.each([
  ['/photos/a.jpg', 'file:///photos/a.jpg'],
  ['file:///photos/a.jpg', 'file:///photos/a.jpg'],
  ['content://media/1', 'content://media/1'],
  [undefined, ''],
])('a picture at %s is sent from "%s"', (fileUri, uri) => {
  expect(picturePart({ fileUri })).toEqual({ uri, type: 'image/jpeg', name: 'photo.jpg' });
});
