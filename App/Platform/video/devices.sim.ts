import { permissions } from '../permissions';
import type { BrowserVideoDevices } from './devices.types';

const FRAMES_A_SECOND = 15;

/** The pictures of the front and the back camera: a face and a plant. */
const SIGHTS = ['🙂', '🪴'] as const;
let isBehind = false;

/** The picture of the simulated camera. */
function film(): MediaStreamTrack {
  const canvas = Object.assign(document.createElement('canvas'), { width: 480, height: 640 });
  const paint = canvas.getContext('2d') as CanvasRenderingContext2D;
  const [picture] = canvas.captureStream(FRAMES_A_SECOND).getVideoTracks() as [MediaStreamTrack];
  const sight = SIGHTS[isBehind ? 1 : 0];
  paint.font = '200px sans-serif';
  paint.textAlign = 'center';
  const clock = setInterval(() => {
    if (picture.readyState === 'ended') clearInterval(clock);
    paint.fillStyle = '#C4E6F1';
    paint.fillRect(0, 0, canvas.width, canvas.height);
    paint.fillStyle = '#212020';
    paint.fillText(sight, canvas.width / 2 + 40 * Math.sin(Date.now() / 600), canvas.height / 2 + 70);
  }, 1000 / FRAMES_A_SECOND);
  return picture;
}

let sound: AudioContext | undefined;

/** A low hum as the sound of the microphone. */
function hum(): MediaStreamTrack[] {
  sound ??= new AudioContext();
  const microphone = sound.createMediaStreamDestination();
  const voice = new OscillatorNode(sound, { frequency: 110 });
  voice.connect(new GainNode(sound, { gain: 0.05 })).connect(microphone);
  voice.start();
  return microphone.stream.getAudioTracks();
}

export const videoDevices: BrowserVideoDevices = {
  check: permissions.check,
  request: permissions.request,
  // Nothing is opened before the call's screen opens.
  release: () => {},
  async take() {
    isBehind = false;
    return new MediaStream([film(), ...hum()]);
  },
  async nextCamera(picture) {
    picture.stop();
    isBehind = !isBehind;
    return film();
  },
};
