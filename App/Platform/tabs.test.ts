import { sliceKey } from '../Config/storageKeys';
import { storage } from './storage';
import { tabs } from './tabs.web';

test('a page that the Back button shows again learns that the member has signed out since', async () => {
  const heard = jest.fn();
  tabs.listen(heard);
  const show = async (persisted: boolean) => {
    window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted }));
    await new Promise((resolve) => setTimeout(resolve));
  };
  await storage.set(sliceKey('patient'), '{}');
  await show(true);
  await storage.remove(sliceKey('patient'));
  await show(false);
  expect(heard).not.toHaveBeenCalled();
  await show(true);
  expect(heard.mock.calls).toEqual([['signed out']]);
});
