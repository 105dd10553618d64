import { act } from 'react';
import type { PageMessage } from '../../Components/web/WebFrame.types';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { cast } from '../../Platform/cast';
import type { CastReceiver } from '../../Platform/cast.types';
import { showScreen } from '../../Store/testingScreens';
import type { CmsPage } from '../CmsScreen';
import { CmsAudioScreen } from './CmsAudioScreen';
import { WellnessCenterVideoScreen } from './WellnessCenterVideoScreen';

let page: CmsPage = {};
jest.mock('../CmsScreen', () => ({
  CmsScreen(props: CmsPage) {
    page = props;
    return null;
  },
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

async function open(Screen: typeof WellnessCenterVideoScreen | typeof CmsAudioScreen, name: string) {
  // Closes what an earlier test has opened.
  await showScreen(<></>);
  const events = jest.spyOn(_Analytics, 'trackEvent').mockReturnValue();
  const surveys = jest.spyOn(_Sprig, 'track').mockReturnValue();
  const navigation = { setOptions: jest.fn() };
  const route = { key: name, name, params: { id: 'x1' } };
  const { page: drawn } = await showScreen(<Screen {...({ navigation, route } as never as ScreenProps)} />);
  return {
    drawn,
    navigation,
    events,
    surveys: () => surveys.mock.calls.map(([event]) => event),
    say: (message: unknown) =>
      act(async () =>
        page.onMessage?.({
          data: typeof message === 'string' ? message : JSON.stringify(message),
          origin: '',
        } satisfies PageMessage),
      ),
  };
}

test('leaving full screen is reported at once, but its survey waits until the video is small again', async () => {
  const { say, surveys, events } = await open(WellnessCenterVideoScreen, 'cmsVideoScreen');
  await say({ trigger: 'fullscreen', open: true });
  expect(events).not.toHaveBeenCalled();
  await say({ trigger: 'fullscreen', open: false });
  expect(events).toHaveBeenCalledWith('button_click', expect.objectContaining({ button_value: 'fullscreen_closed' }));
  await act(() => jest.advanceTimersByTimeAsync(399));
  expect(surveys()).not.toContain('WELLNESS_CENTER_VIDEO_EXIT_FULLSCREEN');
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(surveys()).toContain('WELLNESS_CENTER_VIDEO_EXIT_FULLSCREEN');
});

test("an audio reports its progress with the page's address, and ignores unreadable messages", async () => {
  const { say, surveys, events, navigation } = await open(CmsAudioScreen, 'cmsAudioScreen');
  for (const nonsense of ['{', 'null', { trigger: 'progress', value: 50 }, { trigger: 'constructor' }])
    await say(nonsense);
  expect(events).not.toHaveBeenCalled();
  await say({ trigger: 'progress', type: 'percent', value: 50 });
  expect(surveys()).toEqual(['CMS_SINGLE_AUDIO_PAGE_VIEWED', 'CMS_AUDIO_PROGRESS_PERCENT_50']);
  expect(events).toHaveBeenCalledWith(
    'audio_progress',
    expect.objectContaining({ value: 50, id: 'x1', trigger: expect.stringMatching(/\/audio\/x1\?/) }),
  );
  // This visit came from a shared link, so there is no button to share it.
  expect(navigation.setOptions).toHaveBeenLastCalledWith({ headerRight: undefined });
});

test('a video plays as soon as a television is connected, and stops when its page closes', async () => {
  const receiver: jest.Mocked<CastReceiver> = { play: jest.fn(), end: jest.fn() };
  const connected = jest.spyOn(cast, 'useReceiver').mockReturnValue(undefined);
  const { say } = await open(WellnessCenterVideoScreen, 'cmsVideoScreen');
  await say({ trigger: 'chromecast', url: 'https://v.example/a.mp4', title: 'Stretch' });
  expect(receiver.play).not.toHaveBeenCalled();
  connected.mockReturnValue(receiver);
  await say({ trigger: 'chromecast', url: 'https://v.example/a.mp4', title: 'Stretch' });
  expect(receiver.play).toHaveBeenCalledWith({ url: 'https://v.example/a.mp4', title: 'Stretch' });
  await showScreen(<></>);
  expect(receiver.end).toHaveBeenCalledTimes(1);
});
