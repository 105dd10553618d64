import { act } from 'react';
import { _Analytics } from '../Core/analytics';
import { _Sprig } from '../Core/surveys';
import { navigationRef } from '../Navigation/navigation';
import { drawStack } from '../Navigation/testStack';
import { video } from '../Platform/video/client';
import type { CameraProps } from '../Platform/video/client.types';
import { startSession } from '../Store/testing';
import type { PacketLossStatus } from './state/signals';
import { videoSessionActions as actions } from './state/videoSession';
import VideoCallScreen from './VideoCallScreen';

let mockCamera: CameraProps | undefined;
const mockCycleCamera = jest.fn();
jest.mock('../Platform/video/views', () => ({
  CameraView(props: CameraProps) {
    mockCamera = props;
    Object.assign(props.ref as object, { current: { cycleCamera: mockCycleCamera } });
    return null;
  },
  SubscriberView: ({ streamId }: { streamId: string }) => <i data-testid={streamId} />,
}));

const pressed = jest.spyOn(_Analytics, 'trackEvent').mockReturnValue();
const surveyed = jest.spyOn(_Sprig, 'track').mockReturnValue();

const session = startSession({
  patient: { profile: { id: '7001' } },
  videoSession: { sessionId: 'session', episodeId: 'ep1' },
});
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const press = (name: string) => act(async () => document.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.click());
const told = () => pressed.mock.calls.map(([, properties]) => properties?.button_value);

beforeAll(async () => {
  jest.useFakeTimers();
  await drawStack({ tabbar: () => null, videoCall: VideoCallScreen }, undefined, session as never);
  await act(async () => navigationRef.navigate('videoCall'));
});

test('a whole call, with its camera, controls, connection quality and survey', async () => {
  // Before the call is connected, there is no camera to switch.
  await press('Switch camera');
  expect(mockCamera).toBeUndefined();
  await act(async () => {
    session.dispatch(actions.sessionConnected());
    const stream = { streamId: 'nurse', name: 'care-platform', hasAudio: true, hasVideo: true };
    session.dispatch(actions.platformStreamCreated({ stream }));
  });
  expect(document.querySelector('[data-testid=nurse]')).not.toBeNull();
  await press('Switch camera');
  expect(mockCycleCamera).toHaveBeenCalledTimes(1);
  await press('Mute your microphone');
  expect(mockCamera?.isMuted).toBe(true);
  expect(told()).toEqual(['Cycle camera', 'Mute audio']);

  // When the controls are hidden, only the button of the muted microphone works. It also shows the others again.
  await pass(5000);
  await press('Hang up');
  await press('Switch camera');
  await press('Unmute your microphone');
  expect(mockCamera?.isMuted).toBe(false);
  await pass(2900);
  await press('Show the controls');
  await pass(2900);
  await press('Switch camera');
  expect(mockCycleCamera).toHaveBeenCalledTimes(2);
  expect(told()).toEqual(['Cycle camera', 'Mute audio', 'Unmute audio', 'Cycle camera']);

  const tell = async (currentLossStatus: PacketLossStatus) =>
    act(async () => void session.dispatch(actions.publisherPacketLossEvent({ currentLossStatus })));
  const isHidden = () => document.querySelector('[data-testid^=packet-loss]')?.closest('[aria-hidden=true]') !== null;
  expect(isHidden()).toBe(true);
  await tell('WARNING');
  expect(isHidden()).toBe(false);
  await tell('CRITICAL');
  await tell('OKAY');
  expect(isHidden()).toBe(true);
  await pass(0);
  expect(document.querySelector('[aria-live]')?.textContent).toMatch(/^Experiencing connectivity issues[^E]*$/);
  expect(session.actions.filter(({ type }) => type === 'TRACK_VIDEO_QUALITY_CHANGE')).toMatchObject([
    { current: 'WARNING', previous: 'OKAY' },
    { current: 'CRITICAL', previous: 'WARNING' },
    { current: 'OKAY', previous: 'CRITICAL' },
  ]);

  await press('Show the controls');
  await press('Hang up');
  expect(session.actions.at(-1)).toEqual(actions.patientEndedCall({ userId: '7001' }));
  await act(async () => navigationRef.goBack());
  expect(surveyed).toHaveBeenCalledWith('VIDEO_CONSULTATION_ENDED_EN', { episode_id: 'ep1' });
});

test('packet loss is reported every five seconds, but not in the first half minute of a call', async () => {
  const reported = jest.fn();
  video.on('publisherStatsUpdate', reported);
  await act(async () => navigationRef.navigate('videoCall'));
  mockCamera?.onAudioNetworkUpdate({ audioPacketsSent: 50, audioPacketsLost: 1 });
  await pass(29_999);
  expect(reported).not.toHaveBeenCalled();
  await pass(1);
  mockCamera?.onVideoNetworkUpdate({ videoPacketsSent: 90, videoPacketsLost: 2 });
  await pass(5000);
  const atFirst = { audioPacketsSent: 50, audioPacketsLost: 1, videoPacketsSent: 0, videoPacketsLost: 0 };
  expect(reported.mock.calls).toEqual([[atFirst], [{ ...atFirst, videoPacketsSent: 90, videoPacketsLost: 2 }]]);
  await act(async () => navigationRef.goBack());
  await pass(20_000);
  expect(reported).toHaveBeenCalledTimes(2);
});
