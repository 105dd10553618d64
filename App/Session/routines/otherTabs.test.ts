import { sliceKey } from '../../Config/storageKeys';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { storage } from '../../Platform/storage';
import { startSession } from '../../Store/testing';
import { watchOtherTabs } from './otherTabs';

jest.mock('../../Platform/restart', () => ({ restart: jest.fn() }));
jest.mock('../../Platform/tabs', () => jest.requireActual('../../Platform/tabs.web'));
jest.mock('../../Navigation/navigation', () => ({ getCurrentRouteName: jest.fn() }));

const tokenOf = (sub: string) => `x.${btoa(JSON.stringify({ sub }))}.x`;

test.each([
  { page: 'Ada’s page', of: 'ada', now: 'ada', isOver: false },
  { page: 'Ada’s page', of: 'ada', now: 'bob', isOver: true },
  { page: 'Ada’s page', of: 'ada', now: 'nobody', isOver: true },
  { page: 'the welcome screen', of: 'nobody', now: 'ada', isOver: true },
  { page: 'the welcome screen', of: 'nobody', now: 'nobody', isOver: false },
])('if the Back button shows $page again while $now is signed in, it is over: $isOver', async ({ of, now, isOver }) => {
  const isMembers = of !== 'nobody';
  jest.mocked(getCurrentRouteName).mockReturnValue(isMembers ? 'tabbar' : 'welcome');
  if (now === 'nobody') await storage.remove(sliceKey('patient'));
  else await storage.set(sliceKey('patient'), JSON.stringify({ owner: now }));
  const { run, getState } = startSession({ login: { accessToken: isMembers ? tokenOf(of) : null } });
  run(watchOtherTabs);
  window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  await new Promise((resolve) => setTimeout(resolve));
  expect(getState().appSession.isOver).toBe(isOver);
});
