import { messaging } from '../Messaging/feature';
import { guardLink } from '../Session/linkGuard';
import './RootStack';
import { findScreen, screens } from './screens';

screens.add(messaging.screens ?? []);

test.each([
  ['services that were not unlocked', 'claimAccessSuccessScreen'],
  ['invitations that were not found', 'challengedEnrolmentsSearchScreen'],
  ['a question that no employer asks', 'challengedEnrolmentUniqueId'],
  ['a conversation that has not begun', 'newConversation'],
])('no link shows %s', (_, route) => {
  expect(findScreen(route)).toBeDefined();
  expect(guardLink(route, {})).toBeUndefined();
});
