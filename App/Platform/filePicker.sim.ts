import { clock } from './clock';
import type { FilePicker } from './filePicker.types';
import { filePicker as browser, pictureOf } from './filePicker.web';
import { permissionStatus } from './phonePermission';

/** A picture from the simulated camera: a wall with the current time. */
function takePicture(): Promise<File> {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width: 1280, height: 720 });
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  context.fillStyle = '#C4E6F1';
  context.fillRect(0, 0, 1280, 720);
  context.fillStyle = '#212020';
  context.font = '96px sans-serif';
  context.textAlign = 'center';
  context.fillText(new Date(clock.now()).toLocaleTimeString(), 640, 380);
  return new Promise((resolve) =>
    canvas.toBlob(
      (picture) => resolve(new File([picture ?? ''], `photo-${clock.now()}.jpg`, { type: 'image/jpeg' })),
      'image/jpeg',
    ),
  );
}

export const filePicker: FilePicker = {
  ...browser,
  pickAny: undefined,
  takePhoto: async () =>
    permissionStatus('camera') === 'granted' ? pictureOf(await takePicture()) : { errorCode: 'permission' },
};
