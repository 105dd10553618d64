import type { SurveyState, Surveys } from '../Platform/surveys.types';

const sent: [string, ...unknown[]][] = [];
let mockAnswer: SurveyState | Error = 'none';
const mockReply = async () => {
  if (mockAnswer instanceof Error) throw mockAnswer;
  return mockAnswer;
};
const mockSurveys: Surveys = {
  configure: () => {},
  setVisitorAttribute: () => {},
  setUserIdentifier: (id) => void sent.push(['user', id]),
  logout: () => {},
  track: async (...event) => {
    sent.push(['plain', ...event]);
    return mockReply();
  },
  trackWithProperties: async (...event) => {
    sent.push(['full', ...event]);
    return mockReply();
  },
  present: () => void sent.push(['present']),
};
jest.mock('../Config/AppConfig', () => ({ AppConfig: { SPRIG_ENV_ID: 'env', BRAND_ID: 'qel' } }));
jest.mock('../I18n/I18n', () => ({ I18n: { baseLocale: 'fr' } }));
jest.mock('../Platform/surveys', () => ({ surveys: mockSurveys }));

const { _Sprig } = require('./surveys') as typeof import('./surveys');
const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => {
  sent.length = 0;
});

test("events with properties identify the member by a digest, events without don't", () => {
  _Sprig.setUserIdentifier(42);
  _Sprig.setUserIdentifier('42');
  _Sprig.track('');
  _Sprig.track('HABIT_ADDED', {});
  _Sprig.track('SCREEN_VIEW_CHAT', { episode_id: 'e1' });
  const digest = '73475cb40a568e8da8a045ced110137e159f890ac4da883b6b17dc651b3a8049';
  expect(sent).toEqual([
    ['user', digest],
    ['user', digest],
    ['plain', 'HABIT_ADDED'],
    ['full', 'SCREEN_VIEW_CHAT', { episode_id: 'e1' }, digest],
  ]);
});

test.each<[SurveyState | Error, boolean]>([
  ['ready', true],
  ['none', false],
  ['disabled', false],
  [new Error('offline'), false],
])('shows a survey only if one is ready: %s', async (answer, isShown) => {
  mockAnswer = answer;
  _Sprig.track('HABIT_ADDED');
  await settled();
  expect(sent).toEqual([['plain', 'HABIT_ADDED'], ...(isShown ? [['present']] : [])]);
});
