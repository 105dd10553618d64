import { act } from 'react';
import { _Analytics } from '../../Core/analytics';
import { alert } from '../../Platform/alert';
import { places } from '../../Platform/places';
import { playServices } from '../../Store/testing';
import { showScreen, testId } from '../../Store/testingScreens';
import { IntakeReplyPanelInline } from '../IntakeReplyPanelInline';
import { getDenormalizedGroup, normalizeGroup } from './choiceGroups';
import { IntakeAddressSearch } from './IntakeAddressSearch';
import { pressed } from './IntakeMultiChoice';
import { IntakeMultiSubPrompt } from './IntakeMultiSubPrompt';
import { IntakeSearchChoice } from './IntakeSearchChoice';
import { descriptionWeights, IntakeSingleChoice } from './IntakeSingleChoice';
import { IntakeText } from './IntakeText';
import { SearchSourceClient } from './SearchSourceClient';

jest.mock('../../Platform/alert', () => ({ alert: jest.fn() }));
const reported = jest.spyOn(_Analytics, 'trackEvent').mockReturnValue();

const groupsOf = (...groups: string[]) => groups.map((group_id) => ({ display: '', group_id }));

test.each([
  ['another choice', [0], 1, Infinity, [0, 1]],
  ['a ticked choice', [0, 1], 0, Infinity, [1]],
  ['a choice of another group', [0, 1], 2, Infinity, [2]],
  ['one choice too many', [0, 1], 3, 2, [0, 1]],
  ['a choice of another group at the limit', [0, 1], 2, 2, [2]],
])('what is ticked after a press on %s', (_, before, index, most, after) => {
  expect(pressed(before, index, groupsOf('a', 'a', 'b', 'a'), most)).toEqual(after);
});

test.each([
  ['', 'x', '', '', 'x'],
  ['x', '', 'x', 'x', ''],
])('below a row of choices, descriptions get more room than choices without one', (...descriptions) => {
  const weights = descriptionWeights(descriptions.map((description) => ({ display: '', description })));
  expect(weights).toEqual(descriptions.filter(Boolean).length === 2 ? [1.5, 1.5, 1.5, 1.5, 1.5] : [3, 1, 3, 3, 1]);
});

const medications = [
  { id: 1, display: 'Ramipril', group_id: 'heart' },
  { id: 2, display: 'Sertraline', group_id: 'mood' },
  { id: 3, display: 'Amlodipine', group_id: 'heart' },
  { id: 4, display: 'Atenolol', group_id: 'constructor' },
];

test.each([
  ['all', undefined, { heart: [1, 3], mood: [2], constructor: [4] }],
  ['the group of the best result first', [2, 3, 99, 1], { mood: [2], heart: [1, 3] }],
  ['nothing', [], {}],
])('a search shows %s, in groups', (_, results, expected) => {
  const grouped = normalizeGroup(medications, { heart: { display: 'heart' }, mood: { display: 'mood' } });
  const shown = getDenormalizedGroup(grouped, results);
  expect(shown.map(({ choices }) => [choices[0]?.group_id, choices.map(({ id }) => id)])).toEqual(
    Object.entries(expected),
  );
});

test.each([
  ['https://search.localhost/find?lang=en&query=old', true],
  ['http://search.localhost/find', false],
  ['https://search.localhost.evil.example/find', false],
  ['https://someone@search.localhost/find', false],
])('whether a search at %s gets the token: %s', async (source, getsToken) => {
  playServices(() => ({ body: { results: ['a', 2, null] } }));
  expect(await SearchSourceClient.create({ accessToken: 'secret' }, source).search('tête & cou')).toEqual(['a', 2]);
  const [url, { headers } = {}] = jest.mocked(fetch).mock.calls.at(-1) ?? [];
  expect(new URL(String(url)).searchParams.getAll('query')).toEqual(['tête & cou']);
  expect(new Headers(headers).has('Authorization')).toBe(getsToken);
});

test('a search starts after three letters and a pause, and old results stay until there are new ones', async () => {
  jest.useFakeTimers();
  let answer: { status?: number; body?: unknown } = { body: { results: [2] } };
  const requests = playServices(() => answer);
  const sendAnswer = jest.fn();
  const { page, type, press } = await showScreen(
    <IntakeSearchChoice
      choices={medications.slice(0, 3)}
      group_data={{ heart: { display: 'Heart' }, mood: { display: 'Mood' } }}
      search_source="https://search.example/find"
      sendAnswer={sendAnswer}
    />,
  );
  const wait = (milliseconds: number) => act(async () => void (await jest.advanceTimersByTimeAsync(milliseconds)));
  await type('  se');
  await wait(1500);
  expect(requests).toHaveLength(0);
  for (const text of ['ser', 'sert', 'sertr']) {
    await type(text);
    await wait(500);
  }
  expect(page.textContent).toContain('Heart');
  await wait(600);
  expect(requests).toHaveLength(1);
  expect(page.textContent).toBe('MoodSertraline');
  expect(reported).toHaveBeenLastCalledWith('choice_search_source_results_displayed', {
    source: 'https://search.example/find',
    search_query: 'sertr',
    results_displayed: [2],
  });

  answer = { status: 500 };
  await type('sertra');
  await wait(1100);
  expect(page.textContent).toBe('MoodSertraline');
  // The first three buttons are the sheet's header, the one that clears the field, and the group.
  await press('[role=button]', 3);
  expect(sendAnswer).toHaveBeenCalledWith(medications[1]);
  await type('');
  expect(page.textContent).toBe('HeartMood');
  jest.useRealTimers();
});

test('an address is looked up and sent once, and can be confirmed again when the lookup fails', async () => {
  jest.useFakeTimers();
  const maple = { placeID: 'g1', primaryText: 'Maple Leaf', secondaryText: 'Oakville' };
  const predictions = jest.spyOn(places, 'predictions').mockResolvedValue([maple]);
  const lookUp = jest.spyOn(places, 'lookUp').mockRejectedValueOnce(new Error('No line'));
  lookUp.mockResolvedValue({ placeID: 'g1', address: '171 Kerr Street' });
  const sendAnswer = jest.fn();
  const { type, press, isDisabled } = await showScreen(<IntakeAddressSearch sendAnswer={sendAnswer} />);
  const [select, submit] = ['BASE_SELECT_BTN', 'BASE_SUBMIT_BTN'].map(testId) as [string, string];
  const find = async (text: string) => {
    await type(text);
    await act(async () => void (await jest.advanceTimersByTimeAsync(1000)));
  };
  await find('map');
  // Without a type in the question, places of any type are searched.
  expect(predictions).toHaveBeenCalledWith('map', { country: 'CA', type: undefined }, expect.anything());
  await press(select);
  await find('maple');
  expect(isDisabled(submit)).toBe(true);

  await press(select);
  await press(submit);
  expect(alert).toHaveBeenCalledWith('Oops, something went wrong!', 'No line');
  await act(async () => {
    const button = document.querySelector<HTMLElement>(submit);
    button?.click();
    button?.click();
  });
  expect(sendAnswer.mock.calls).toEqual([[{ place_id: 'g1', address: '171 Kerr Street', address_components: [] }]]);

  // A member who has left the form couldn't try again, so there is no message.
  lookUp.mockImplementationOnce(() => new Promise((_, fail) => setTimeout(fail, 1000)));
  await press(submit);
  await showScreen(<div />);
  await act(async () => void (await jest.advanceTimersByTimeAsync(1000)));
  expect(alert).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('a text is sent on one line, and only if it isn’t empty', async () => {
  const sendAnswer = jest.fn();
  const { find, press, isDisabled } = await showScreen(<IntakeText sendAnswer={sendAnswer} />);
  const write = (text: string) =>
    act(async () => {
      const field = find('textarea');
      Object.getOwnPropertyDescriptor(HTMLTextAreaElement.prototype, 'value')?.set?.call(field, text);
      field.dispatchEvent(new Event('input', { bubbles: true }));
    });
  await write('  \n ');
  expect(isDisabled('[role=button]')).toBe(true);
  await write(' since\r\nyes\nter\rday ');
  await press('[role=button]');
  expect(sendAnswer.mock.calls).toEqual([[' sinceyesterday ']]);
});

test('several questions are answered together, each with the last choice', async () => {
  const sendAnswer = jest.fn();
  const prompts = ['Joy?', 'Sleep?'].map((title) => ({ title, choices: [{ display: 'A' }, { display: 'B' }] }));
  const { press, isDisabled } = await showScreen(
    <IntakeMultiSubPrompt title="How often?" prompts={prompts} sendAnswer={sendAnswer} />,
  );
  await press('[role=radio]', 3);
  expect(isDisabled('[role=button]')).toBe(true);
  await press('[role=radio]', 0);
  await press('[role=radio]', 1);
  await press('[role=radio]', 2);
  await press('[role=button]');
  expect(sendAnswer).toHaveBeenCalledWith([{ display: 'B' }, { display: 'A' }]);
});

test('a form behind a card opens over the page, and closes once it is answered', async () => {
  const sendAnswer = jest.fn();
  const { press, isDisabled, page } = await showScreen(
    <IntakeReplyPanelInline component={IntakeSingleChoice} choices={[{ display: 'Yes' }]} sendAnswer={sendAnswer} />,
  );
  expect(page.textContent).toBe('Provide your answerTap to proceed');
  await press(testId('BUTTON_CARD'));
  expect(isDisabled(testId('BUTTON_CARD'))).toBe(true);
  await press('dialog [role=button]');
  expect(sendAnswer).toHaveBeenCalledWith({ display: 'Yes' });
  expect(isDisabled(testId('BUTTON_CARD'))).toBe(false);
});
