import { _Sprig } from '../../Core/surveys';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import * as navigation from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { CmsApi } from '../../Services/cmsApi';
import { showScreen, testId } from '../../Store/testingScreens';
import type { WbiRecommendation } from '../state/recommendations';
import { WellBeingTypes } from '../state/wellBeing';
import { ArticlesDrawer } from './ArticlesDrawer';
import { slideGroups, WellBeingIndexScreen } from './WellBeingIndexScreen';

jest.mock('../../Navigation/navigation', () => ({
  ...jest.requireActual('../../Navigation/navigation'),
  pop: jest.fn(),
  navigate: jest.fn(),
}));

/** Pages need the height of the screen, which can't be measured in this test. */
jest.mock('../../Components/layout/useOnLayout', () => ({
  useOnLayout: () => [{ x: 0, y: 0, width: 390, height: 800 }, () => {}],
}));

const advice = (type: string, more: Partial<WbiRecommendation> = {}): WbiRecommendation => ({
  type,
  recommendation: { en: `About ${type}` },
  ...more,
});

test.each([
  ['no charts', ['mh', 'icbt'], ['mh+icbt']],
  ['a chart later', ['icbt', 'wbi_progress', 'mh', 'wbi_compare'], ['icbt+mh', 'wbi_progress', 'wbi_compare']],
  ['a chart first', ['wbi_progress', 'new', 'wbi_focus'], ['wbi_progress', 'wbi_focus', 'new']],
])('slides for %s', (_, types, expected) => {
  const slides = slideGroups(types.map((type) => advice(type)));
  expect(slides.map((group) => group.map(({ type }) => type).join('+'))).toEqual(expected);
});

type Opening = { result?: string; stressScoreToWBI?: boolean; known?: WbiRecommendation[] };

async function open({ result, stressScoreToWBI = false, known = [] }: Opening = {}) {
  const own = { setOptions: jest.fn(), goBack: jest.fn() };
  const props = { navigation: own, route: { key: 'w', name: 'wellBeingIndex', params: { result } } };
  const screen = await showScreen(<WellBeingIndexScreen {...(props as never as ScreenProps)} />, {
    features: { stressScoreToWBI },
    wellBeingAssessment: { recommendations: { data: known as never } },
  });
  const back = () => Object.assign({}, ...own.setOptions.mock.calls.map(([options]) => options)).onBackButtonPress();
  return { ...screen, goBack: own.goBack, back };
}

test('a member without a score is invited to get one, and others to check in again', async () => {
  const { page, press, dispatch, actions } = await open();
  await dispatch(WellBeingTypes.getRecommendationsSuccess([]));
  expect(page.querySelector(testId('wellBeingIndexCardEmpty'))).not.toBeNull();
  await press(testId('wellBeingIndexCta'));
  expect(actions).toContainEqual(
    PatientHistoryTypes.getOrCreateWbiEpisodeRequest('WellBeingIndexScreen.wellBeingCardGetScoreCta'),
  );
  await dispatch(WellBeingTypes.getRecommendationsFailure());
  await press(testId('refresh'));
  expect(actions.filter(({ type }) => type === WellBeingTypes.getRecommendations.type)).toHaveLength(2);
});

test.each([
  ['after an assessment', { result: '70', stressScoreToWBI: true }, [[2]], 0],
  ['after an assessment, when its conversation stays open', { result: '70' }, [], 1],
  ['in other cases', { stressScoreToWBI: true }, [], 1],
])('the back button %s', async (_, opening, popped, wentBack) => {
  jest.mocked(navigation.pop).mockClear();
  const { dispatch, back, goBack } = await open(opening);
  await dispatch(WellBeingTypes.getRecommendationsSuccess([advice('mh')]));
  back();
  expect(jest.mocked(navigation.pop).mock.calls).toEqual(popped);
  expect(goBack).toHaveBeenCalledTimes(wentBack);
});

test('surveys receive the new score after an assessment, and never the old one', async () => {
  const track = jest.spyOn(_Sprig, 'track');
  const scored = (score_range: string) => [advice('wbi_progress', { sources: { score_range } })];
  const { dispatch } = await open({ result: '70', known: scored('low') });
  await dispatch(WellBeingTypes.getRecommendationsSuccess(scored('mid')));
  expect(track.mock.calls).toEqual([['WBI_SCORE_MID']]);
});

test("buttons of recommendations open the right screen, and never send the service's text to the bot", async () => {
  const { press, dispatch, actions } = await open();
  const text = { en: 'Go' };
  await dispatch(
    WellBeingTypes.getRecommendationsSuccess([
      advice('mh', {
        actions: [
          { action: 'newConsult', text, command_post: '/r something else' },
          { action: 'link', text, link: 'icbt_toolkits' },
          { action: 'link', text: { en: 'Elsewhere' }, link: 'constructor' },
        ],
      }),
    ]),
  );
  for (const position of [0, 1, 2]) await press(testId('recommendationAction'), position);
  const commands = actions.filter(({ type }) => type === PatientHistoryTypes.launchEpisodeCommand.type);
  expect(commands).toEqual([expect.objectContaining({ command: expect.stringMatching(/mh_intake/) })]);
  expect(jest.mocked(navigation.navigate).mock.calls).toEqual([['mindTab']]);
});

test("if loading articles fails, the member can try again, and isn't told that there are none", async () => {
  const search = jest.spyOn(CmsApi, 'getArticles').mockResolvedValueOnce({}).mockResolvedValueOnce({ items: [] });
  const { press } = await showScreen(<ArticlesDrawer category="Sleep" isVisible onClose={() => {}} />);
  const saysNone = () => document.body.textContent?.includes('No items found');
  expect(saysNone()).toBe(false);
  await press(testId('refresh'));
  expect([saysNone(), search.mock.calls.length]).toEqual([true, 2]);
});
