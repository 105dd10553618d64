import { act } from 'react';
import { createRoot } from 'react-dom/client';
import type { CameraProps } from './client.types';
import { CameraView } from './views';

const mockPublish = jest.fn();
let mockArrive = () => {};
jest.mock('./client', () => ({
  video: {
    media: () =>
      new Promise((resolve) => {
        mockArrive = () => resolve({ publish: mockPublish });
      }),
  },
}));

test('a call that ends before its code has loaded does not open the camera', async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const page = createRoot(document.createElement('div'));
  await act(async () => page.render(<CameraView {...({} as CameraProps)} />));
  await act(async () => page.unmount());
  await act(async () => mockArrive());
  expect(mockPublish).not.toHaveBeenCalled();
});
