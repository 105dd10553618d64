import { allQuestions, HEADACHE } from '../sandbox/phoneApp';
import { checkLayouts, isChosen, look, open, press, write } from './checkLayouts';
import { answers, posts, type Step } from './places';

async function take(step: Step): Promise<void> {
  if (typeof step === 'string') return press(step);
  if ('matches' in step) return press(step.matches);
  return 'write' in step ? write(step.write) : press(...Object.values(step));
}

const nameOf = (step: Step) => (typeof step === 'string' ? step : Object.values(step)[0]);

checkLayouts('conversations', async (app) => {
  const openConversation = () => open('conversation', { channelId: HEADACHE });

  async function lookAfter(name: string, steps: Step[]): Promise<void> {
    for (const step of steps) await take(step);
    await look([name, ...steps.map(nameOf)].join(' › '));
  }

  if (isChosen('questions')) {
    await openConversation();
    for (const question of allQuestions) await look(await app.ask(question));
  }
  for (const [question, ...steps] of isChosen('answers') ? answers : []) {
    await openConversation();
    await lookAfter(await app.ask(question), steps);
  }
  for (const [post, ...steps] of isChosen('posts') ? posts : []) {
    await openConversation();
    const { id, message } = app.write(post);
    await app.until(() => app.isFound(({ props }) => props.post?.id === id), message);
    await lookAfter(`Post, ${message}`, steps);
  }
});
