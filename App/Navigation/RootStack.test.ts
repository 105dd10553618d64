import { messaging } from '../Messaging/feature';
import { guardLink } from '../Session/linkGuard';
import './RootStack';
import { findScreen, screens } from './screens';

screens.add(messaging.screens ?? []);

test.each([
  ['a successful unlocking of services', 'claimAccessSuccessScreen'],
  ['found invitations', 'challengedEnrolmentsSearchScreen'],
  ['an extra question of an employer', 'challengedEnrolmentUniqueId'],
  ['a new conversation', 'newConversation'],
])('links cannot open the screen for %s', (_, route) => {
  expect(findScreen(route)).toBeDefined();
  expect(guardLink(route, {})).toBeUndefined();
});
