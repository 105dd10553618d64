import { act, type ReactTestInstance } from 'react-test-renderer';
import { allQuestions, HEADACHE, type PhoneApp } from '../sandbox/phoneApp';
import { checkLayouts, isChosen, look, open, openWindows } from './checkLayouts';
import { answers, posts, type Step } from './places';

/** Sheets open, and searches start, after a short while. */
const PATIENCE_WITH_STEPS = 400;

const wordsIn = (element: ReactTestInstance): string =>
  element.children.map((child) => (typeof child === 'string' ? child : wordsIn(child))).join('');

async function take(step: Step, { isFound, page, press, until }: PhoneApp): Promise<void> {
  if (typeof step === 'string') return press(step);
  if ('write' in step) {
    const fields = (openWindows().at(-1) ?? page()).findAll(({ type }) => String(type) === 'TextInput');
    return act(async () => fields.at(-1)?.props.onChangeText(step.write));
  }
  const names = Object.values(step);
  const isButton = (element: ReactTestInstance) => element.props.onPress && names.includes(wordsIn(element));
  await until(() => isFound(isButton), names.join(' or '));
  await act(async () => page().findAll(isButton).at(-1)?.props.onPress({}));
}

const nameOf = (step: Step) => (typeof step === 'string' ? step : Object.values(step)[0]);

checkLayouts('conversations', async (app) => {
  const openConversation = () => open('conversation', { channelId: HEADACHE });

  async function lookAfter(name: string, steps: Step[]): Promise<void> {
    for (const step of steps) await take(step, app);
    await look([name, ...steps.map(nameOf)].join(' › '), PATIENCE_WITH_STEPS);
  }

  if (isChosen('questions')) {
    openConversation();
    for (const question of allQuestions) await look(await app.ask(question));
  }
  for (const [question, ...steps] of isChosen('answers') ? answers : []) {
    openConversation();
    await lookAfter(await app.ask(question), steps);
  }
  for (const [post, ...steps] of isChosen('posts') ? posts : []) {
    openConversation();
    const { id, message } = app.write(post);
    await app.until(() => app.isFound(({ props }) => props.post?.id === id), message);
    await lookAfter(`Post, ${message}`, steps);
  }
});
