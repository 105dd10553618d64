import { act } from 'react';
import { AppConfig } from '../../Config/AppConfig';
import { _Sprig } from '../../Core/surveys';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { navigate } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { openExternal } from '../../Platform/links';
import { showScreen, testId } from '../../Store/testingScreens';
import { InactiveChatInfoCard } from '../InactiveChatInfoCard';
import { contentActions } from '../state/content';
import type { AppService, RichTextNode, ServiceCategoryItem } from '../state/layout';
import { GetCareScreen } from './GetCareScreen';
import { RichTextRender } from './RichTextRender';
import { ServiceCategoryScreen } from './ServiceCategoryScreen';

jest.mock('../../Navigation/navigation', () => ({
  ...jest.requireActual('../../Navigation/navigation'),
  navigate: jest.fn(),
}));
jest.mock('../../Navigation/screens', () => ({
  ...jest.requireActual('../../Navigation/screens'),
  findScreen: (name: string) => ({ name }),
}));
jest.mock('../../Platform/links', () => ({ openExternal: jest.fn(async () => {}) }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const forThose = (service_id: string) => ({ boolean_operator: 'OR', services: [{ service_id }] });

const way = (name: string, action_type: AppService['action_type'], action_value?: string): AppService => ({
  id: name,
  name,
  title: name,
  action_type,
  action_value,
});

const category = (name: string, more: Partial<ServiceCategoryItem> = {}): ServiceCategoryItem => ({
  id: name,
  name,
  title: name,
  service_filter: forThose(name),
  ...more,
});

const layoutWith = (items: ServiceCategoryItem[]) =>
  contentActions.getLayoutSuccess({
    layout: {
      id: 'l1',
      screens: [
        {
          name: 'Chat',
          mobile_scene_key: 'chatTab',
          tabs: [
            { id: 't', name: 't', title: 't', component: { id: 'c', mobile_component_name: 'x', data: { items } } },
          ],
        },
      ],
    },
  });

type Coverage = { eligibleServices?: object; eligibilityIntervals?: object[]; isCoverageKnown?: boolean };
const member = ({ eligibleServices = {}, eligibilityIntervals = [], isCoverageKnown = true }: Coverage) => ({
  patient: { isCoverageKnown, profile: { eligibleServices, eligibilityIntervals } } as object,
});

test.each<[string, Coverage, string[]]>([
  ['covered for mental health', { eligibleServices: { mind: {} } }, ['mind']],
  ['whose coverage includes no care', { eligibleServices: { wellness: {} } }, []],
  ['whose coverage has ended', { eligibilityIntervals: [{}] }, ['INACTIVE_INFO_CARD_VIEW']],
  ['who never had coverage', {}, ['ZERO_ELIGIBILITY_INFO_CARD_VIEW']],
  ['whose coverage isn’t known yet', { eligibilityIntervals: [{}], isCoverageKnown: false }, []],
])('Get Care shows the right content to a member %s', async (_, coverage, expected) => {
  const { page, dispatch } = await showScreen(<GetCareScreen />, member(coverage));
  await dispatch(layoutWith([category('body'), category('mind')]));
  const shown = Array.from(page.querySelectorAll(`${testId('CATEGORY_TILE')}, [data-testid$="_CARD_VIEW"]`));
  expect(
    shown.map(
      (part) => part.textContent && (part.querySelector('h4')?.textContent ?? part.getAttribute('data-testid')),
    ),
  ).toEqual(expected);
});

test("until a member's services are known, Today says that they are still loading", async () => {
  jest.useFakeTimers();
  const { page } = await showScreen(<InactiveChatInfoCard />, member({ isCoverageKnown: false }));
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(page.textContent).toContain('still checking');
  jest.useRealTimers();
});

const { wbiAssessment } = AppConfig.EPISODE_CREATION_COMMANDS;

test.each<[string, AppService, boolean, object[]]>([
  [
    'a consult',
    way('Consult', 'episode_creation', '/r legal'),
    true,
    [PatientHistoryTypes.launchEpisodeCommand('/r legal', 'app-legal')],
  ],
  [
    'the well-being questions',
    way('Check in', 'episode_creation', wbiAssessment),
    true,
    [PatientHistoryTypes.getOrCreateWbiEpisodeRequest()],
  ],
  [
    'the well-being questions before they had a separate conversation',
    way('Check in', 'episode_creation', wbiAssessment),
    false,
    [PatientHistoryTypes.launchEpisodeCommand(wbiAssessment, 'app-legal')],
  ],
  ['a page', way('Help', 'url', 'https://help.example/'), true, []],
  ['the search for care nearby', way('Nearby', 'navigation'), true, []],
])('pressing the service for %s opens it', async (_, service, stressScoreToWBI, expected) => {
  const surveyed = jest.spyOn(_Sprig, 'track').mockReturnValue();
  const screen = { route: { key: 'k', name: 'serviceCategory', params: { name: 'Legal' } }, navigation: {} };
  const { dispatch, press, actions } = await showScreen(
    <ServiceCategoryScreen {...(screen as never as ScreenProps<'serviceCategory'>)} />,
    {
      features: { stressScoreToWBI },
    },
  );
  await dispatch(
    layoutWith([category('Legal', { placeholder_health_issue_type_id: 'app-legal', app_services: [service] })]),
  );
  actions.length = 0;
  await press(`${testId('SERVICE_CARD')} [role=button]`);
  expect(actions).toEqual(expected);
  expect(surveyed).toHaveBeenCalledWith(`TILE_CLICKED_Legal_${service.name}`);
  if (service.action_type === 'url') expect(openExternal).toHaveBeenCalledWith(service.action_value);
  if (service.action_type === 'navigation') {
    expect(navigate).toHaveBeenCalledWith('microApp', {
      title: 'Find Health Resources',
      microAppProps: expect.objectContaining({ appId: 'cliniaHealthNavigation', cliniaIndexName: 'meta' }),
    });
  }
});

test('rich text is drawn completely, including nodes of unknown kinds', async () => {
  const words = (value: string, ...marks: string[]) => ({
    nodeType: 'text',
    value,
    marks: marks.map((type) => ({ type })),
  });
  const node = (nodeType: string, ...content: RichTextNode[]): RichTextNode => ({ nodeType, content });
  const { page } = await showScreen(
    <RichTextRender
      text={node(
        'document',
        node('heading-2', words('Rest')),
        node('paragraph', words('Sleep '), words('well', 'bold', 'constructor'), {
          ...node('hyperlink', words(' here')),
          data: { uri: 'https://sleep.example/' },
        }),
        node('unordered-list', node('list-item', node('paragraph', words('No screens')))),
        node('constructor', words(' after nine')),
      )}
    />,
  );
  expect(page.textContent).toBe('RestSleep well here•No screens after nine');
  expect(page.querySelector('a')?.href).toBe('https://sleep.example/');
});
