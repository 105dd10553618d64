import { AppConfig } from '../Config/AppConfig';
import { getAdminAreaString, getAdminAreas, getServicedAdminAreasString } from './adminAreas';
import { getNameDisplay, getPatientMember, getShouldProvideProvince } from './memberNames';
import { Format, KeyLabelArrays } from './profileFormats';
import { INITIAL_STATE } from './state/patient';

test.each<[Parameters<typeof getNameDisplay>, string | null, boolean]>([
  [['Adelaide', 'Ada', 'she/her', true, 'Byron'], 'Ada Byron (she/her)', true],
  [['Adelaide', '', 'she/her', false, 'Byron'], 'Adelaide Byron', false],
  [['Adelaide', null, '', true], 'Adelaide', false],
  [[], null, false],
])('%j is shown as %j', (names, nameDisplay, hasPreferredName) => {
  expect(getNameDisplay(...names)).toEqual({ nameDisplay, hasPreferredName });
});

test.each([
  ['Byron', true, 'Ada Byron (she/her)'],
  ['Byron', false, 'Ada Byron'],
  [undefined, false, 'Ada '],
])(
  'in a conversation, the family name %j and pronouns %j are shown correctly',
  (familyName, showPronouns, nickname) => {
    const profile = { ...INITIAL_STATE.profile, preferredName: 'Ada', pronouns: 'she/her', familyName };
    expect(getPatientMember(profile, 'u1', showPronouns)).toMatchObject({
      id: 'u1',
      first_name: 'Ada',
      last_name: familyName,
      nickname,
    });
  },
);

test.each([
  ['5145550100', '(514) 555-0100'],
  ['15145550100', '+1 (514) 555-0100'],
  ['55501001', '55501001'],
  [null, null],
])('the number %j reads %j', (digits, text) => expect(Format.phoneNumber(digits)).toBe(text));

test('unknown values have no text', () => {
  expect([Format.gender('two_spirit'), Format.jurisdiction('QC'), Format.language('fr')]).toEqual([
    'Two-Spirit',
    'Quebec',
    'French',
  ]);
  expect([Format.gender('x'), Format.jurisdiction('x'), Format.language('x')]).toEqual([undefined, null, null]);
});

test('lists the areas where the service is available', () => {
  const [ontario, alberta, columbia] = getAdminAreas();
  const areas = [ontario, alberta, columbia].flatMap((area) => area ?? []);
  const offered = (...serviced: boolean[]) =>
    getServicedAdminAreasString(areas.map((area, index) => ({ ...area, serviced: serviced[index] ?? false })));
  expect([offered(), offered(false, true), offered(true, true, true)]).toEqual([
    '',
    'Alberta',
    'Ontario, Alberta and British Columbia',
  ]);
});

test('there are no provinces outside Canada', async () => {
  expect([getShouldProvideProvince(), getAdminAreaString('ON')]).toEqual([true, 'Ontario']);
  await AppConfig.overrideKey('REGION', 'EU');
  expect([getShouldProvideProvince(), getAdminAreaString('ON')]).toEqual([false, undefined]);
});

test("provinces come from the app's current region", async () => {
  expect(KeyLabelArrays.PROVINCES).toHaveLength(13);
  await AppConfig.overrideKey('REGION', 'DE');
  await AppConfig.overrideKey('ADMIN_AREAS', [{ key: 'BE', serviced: true }]);
  expect([KeyLabelArrays.PROVINCES, Format.jurisdiction('BE')]).toMatchObject([[{ label: 'Berlin' }], 'Berlin']);
});
