import type { BrowserVideoDevices } from './devices.types';

const FRONT: MediaTrackConstraints = { facingMode: 'user' };

/** Requests both together, so that the browser asks only once. */
async function open(): Promise<MediaStream> {
  const { mediaDevices } = navigator;
  try {
    return await mediaDevices.getUserMedia({ audio: true, video: FRONT });
  } catch (error) {
    if ((error as Error).name !== 'NotFoundError') throw error;
    // The computer may have no microphone. If it has no camera either, this fails.
    return mediaDevices.getUserMedia({ video: FRONT });
  }
}

/** Browsers reveal the permission only by opening the camera, so it stays open from then on. */
let opened: Promise<MediaStream> | null = null;

const end = (stream: MediaStream) => {
  for (const track of stream.getTracks()) track.stop();
};

export const videoDevices: BrowserVideoDevices = {
  check: async (permission) => (permission === 'bluetooth' ? null : 'denied'),
  async request(permission) {
    if (permission === 'bluetooth') return null;
    opened ??= open();
    const asked = opened;
    try {
      const stream = await asked;
      return permission === 'camera' || stream.getAudioTracks().length > 0 ? 'granted' : 'unavailable';
    } catch {
      if (opened === asked) opened = null;
      return 'denied';
    }
  },
  release() {
    opened?.then(end, () => {});
    opened = null;
  },
  take() {
    const stream = opened ?? open();
    opened = null;
    return stream;
  },
  async nextCamera(picture) {
    const cameras = (await navigator.mediaDevices.enumerateDevices()).filter(({ kind }) => kind === 'videoinput');
    const current = cameras.findIndex(({ deviceId }) => deviceId === picture.getSettings().deviceId);
    const next = cameras[(current + 1) % cameras.length];
    // Many phones can't open two cameras at the same time.
    picture.stop();
    const stream = await navigator.mediaDevices
      .getUserMedia({ video: { deviceId: next?.deviceId } })
      .catch(() => navigator.mediaDevices.getUserMedia({ video: FRONT }));
    return stream.getVideoTracks()[0] as MediaStreamTrack;
  },
};
