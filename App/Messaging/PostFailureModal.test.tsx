import { showScreen } from '../Store/testingScreens';
import { PostFailureModal } from './PostFailureModal';

test('the window about a message that could not be sent closes with its button', async () => {
  const { store, press } = await showScreen(<PostFailureModal channelId="ep1" />, {
    history: { channels: { ep1: { hasPostFailureError: true } } },
  });
  await press('[aria-label="Okay"]');
  expect(store.getState().history.channels.ep1?.hasPostFailureError).toBe(false);
});
