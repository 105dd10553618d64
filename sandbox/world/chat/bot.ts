import type { Episode } from '../episodes';
import type { Member } from '../members';
import type { World } from '../world';
import { readAnswer } from './answers';
import { BOT, type ChatPost, write } from './channels';
import { handOver } from './nurse';
import type { Question } from './questions';
import { scriptFor } from './scripts';
import type { Script, Talk } from './talk';
import { say } from './voice';

export type RunningTalk = Talk & {
  script: Script;
  /** The index of the next step, or of the one that waits for an answer. */
  position: number;
  /** Null while the bot is writing. */
  asked: { name: string; post: ChatPost; isRepeated?: true } | null;
};

/** Reads a command such as "/r intake{"fullscreen_enabled":true}": the topic, and what the app already knows. */
function readCommand(command: string): { intent: string; slots: Record<string, unknown> } {
  const [, intent = '', text = '{}'] = /^\/r (\w+)\s*(\{.*\})?/.exec(command) ?? [];
  try {
    return { intent, slots: JSON.parse(text) };
  } catch {
    return { intent, slots: {} };
  }
}

/** Starts a script from the beginning, and cancels everything else that was planned in the conversation. */
export function startTalk(world: World, member: Member, episode: Episode, command: string): void {
  const { chat } = world;
  const { intent, slots } = readCommand(command);
  chat.clock.forget(episode.id);
  Object.assign(episode, { bot_status: 'active', positionInQueue: null });
  const talk = { member, episode, slots, answers: {}, script: scriptFor(intent, slots), position: 0, asked: null };
  chat.talks.set(episode.id, talk);
  goOn(world, talk);
}

/** Only these questions have a full-screen form. */
const fillsScreen = ({ props }: Question) => String(props?.type).startsWith('prompt_');

function ask(world: World, talk: RunningTalk, question: Question): ChatPost {
  const { slots, position, script, episode } = talk;
  const fullscreen = { progress: { current: position + 1, total: script.steps.length }, ...question.fullscreen };
  const isFull = slots.fullscreen_enabled === true && question.name && fillsScreen(question);
  return say(world, episode, BOT, {
    ...question,
    props: { ...question.props, ...(isFull && { member_app_fullscreen: fullscreen }) },
  });
}

function goOn(world: World, talk: RunningTalk): void {
  const { clock, delays, talks } = world.chat;
  const { script, episode, member } = talk;
  clock.later(delays.bot, episode.id, () => {
    for (; talk.position < script.steps.length; talk.position += 1) {
      const step = script.steps[talk.position];
      const question = typeof step === 'function' ? step(talk, world) : step;
      if (!question) continue;
      const post = ask(world, talk, question);
      if (question.name) {
        talk.asked = { name: question.name, post };
      } else {
        talk.position += 1;
        goOn(world, talk);
      }
      return;
    }
    talks.delete(episode.id);
    episode.bot_status = 'inactive';
    script.finish(talk, world);
    const next = script.next?.(talk);
    if (next) startTalk(world, member, episode, `/r ${next}${JSON.stringify(talk.slots)}`);
  });
}

export function botHears(world: World, talk: RunningTalk, post: ChatPost): void {
  const { clock, delays, talks } = world.chat;
  const { asked, episode } = talk;
  // The member has pressed an option twice, and the next question has not been sent yet.
  if (!asked) return;
  const answer = readAnswer(asked.post, post);
  if (answer) {
    talk.answers[asked.name] = answer;
    talk.asked = null;
    talk.position += 1;
    goOn(world, talk);
    return;
  }
  // After a double press, the second answer may belong to the previous question. It has a type, unlike free text.
  const isInOwnWords = !post.props.type;
  clock.later(delays.bot, episode.id, () => {
    if (talk.asked !== asked) return;
    if (asked.isRepeated && isInOwnWords) {
      // After two answers in free text, a nurse takes over.
      talks.delete(episode.id);
      handOver(world, episode, { to: 501, concern: '', healthIssueType: 'app-physical-health', told: post.message });
      return;
    }
    const { message, type, props } = asked.post;
    const again = write(world.chat, episode.id, { userId: BOT, message, type, props });
    talk.asked = { ...asked, post: again, ...(isInOwnWords && { isRepeated: true }) };
  });
}
