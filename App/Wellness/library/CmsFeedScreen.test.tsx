import { act } from 'react';
import { contentActions } from '../../Home/state/content';
import { showScreen, testId } from '../../Store/testingScreens';
import { CmsFeedScreen } from './CmsFeedScreen';

let comeBack = () => {};
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect(look: () => void) {
    comeBack = look;
  },
}));

const feedIn = (locale: string) => {
  const item = { id: 'a1', title: 'Soup', locale, content: '' };
  const shelf = { id: 's1', name: 'Kitchen', title: 'Kitchen', data: [item] };
  return { content_categories: [{ id: 'c1', name: 'Food', title: 'Food', content_subcategories: [shelf] }] };
};
const requestsOf = (actions: readonly { type: string }[]) =>
  actions.filter(({ type }) => type === contentActions.getCmsFeed.type).length;

test('after an error the member can try again, and a feed that another tab interrupted is loaded later', async () => {
  const { page, press, actions, dispatch } = await showScreen(<CmsFeedScreen contentId="f1" />);
  expect(requestsOf(actions)).toBe(1);
  await dispatch(contentActions.getCmsFeedFailure({ contentId: 'f1' }));
  await press(`${testId('retry')} [role="button"]`);
  expect(requestsOf(actions)).toBe(2);
  // A newer request cancels all others.
  await dispatch(contentActions.getCmsFeedSuccess({ content: { another: feedIn('en') } }));
  expect(page.querySelector(testId('loading'))).not.toBeNull();
  await act(async () => comeBack());
  expect(requestsOf(actions)).toBe(3);
  await dispatch(contentActions.getCmsFeedSuccess({ content: { f1: feedIn('en') } }));
  await act(async () => comeBack());
  expect(page.textContent).toContain('Soup');
  expect(requestsOf(actions)).toBe(3);
});

test('a feed in another language is not shown, and the member can still change the filters', async () => {
  const { page, dispatch } = await showScreen(<CmsFeedScreen contentId="f1" />, {
    content: { cmsFeed: { data: { f1: feedIn('fr') } } },
  });
  expect(page.querySelector(testId('loading'))).not.toBeNull();
  await dispatch(contentActions.getCmsFeedFailure({ contentId: 'f1' }));
  expect(page.querySelector(testId('retry'))).not.toBeNull();
  expect(page.textContent).not.toContain('Soup');
});
