import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { deepLinks } from '../Platform/deepLinks';
import type { LinkEvent } from '../Platform/deepLinks.types';
import { push } from '../Platform/push';
import { DeeplinkTypes } from './state/deeplink';
import { usePushNotifications } from './usePushNotifications';

const mockDispatch = jest.fn();
jest.mock('../Store/hooks', () => ({ useAppDispatch: () => mockDispatch }));

const pause = () => new Promise((resolve) => setTimeout(resolve, 5));

function Listener() {
  usePushNotifications(Promise.resolve());
  return null;
}

test('the link of a notification that starts the app is followed once the app listens for it', async () => {
  const deeplink = 'https://links.example.org/?$deeplink_path=settings';
  const data = { 'pinpoint.deeplink': deeplink, data: { pinpoint: { deeplink } } };
  jest.spyOn(push, 'getLaunchNotification').mockResolvedValue({ data, userInteraction: true });
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  act(() => createRoot(document.createElement('div')).render(<Listener />));
  await pause();
  const heard: LinkEvent[] = [];
  deepLinks.subscribe((event) => heard.push(event));
  await pause();
  expect(heard).toEqual([{ params: { $deeplink_path: 'settings' } }]);
});

test('tapping a notification opens its conversation while the app runs, but its arrival does not', async () => {
  const configure = jest.spyOn(push, 'configure');
  act(() => createRoot(document.createElement('div')).render(<Listener />));
  const { onNotification } = configure.mock.lastCall?.[0] ?? {};
  mockDispatch.mockClear();
  onNotification?.({ data: { channelId: 'ep1' }, userInteraction: false });
  expect(mockDispatch).not.toHaveBeenCalled();
  onNotification?.({ data: { channelId: 'ep1' }, userInteraction: true });
  expect(mockDispatch.mock.calls.slice(-2)).toMatchObject([
    [{ path: 'conversation', props: { channelId: 'ep1' } }],
    [DeeplinkTypes.processDeferredDeeplink()],
  ]);
});
