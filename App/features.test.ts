import { features } from './features';
import './Navigation/RootStack';
import { findScreen, screens } from './Navigation/screens';
import { guardLink } from './Session/linkGuard';

screens.add(Object.values(features).flatMap((feature) => feature.screens ?? []));

test.each([
  ['services that were not unlocked', 'claimAccessSuccessScreen'],
  ['invitations that were not found', 'challengedEnrolmentsSearchScreen'],
  ['a question that no employer asks', 'challengedEnrolmentUniqueId'],
  ['a conversation that has not begun', 'newConversation'],
])('no link shows %s', (_, route) => {
  expect(findScreen(route)).toBeDefined();
  expect(guardLink(route, {})).toBeUndefined();
});
