import { isRecord } from '@tessarin/shape';
import { I18n } from '../../I18n/I18n';
import type { WirePost } from '../../Services/chatRecords';
import type { AnyPost, ChatPost } from '../state/records';

const SYSTEM_TYPES = ['tessarin_system', 'custom_tessarin_system'];

/** Whether the care platform itself has written the post. Its props then say what it is for. */
export const isSystemPost = ({ type = '' }: { type?: string }) => SYSTEM_TYPES.includes(type);

type Action = { uri?: string; text?: string };

/**
 * The platform writes some links into the text: "%[Care plan](https://…/encounter/301)". No part of the pattern may
 * match the start of another link, or a long text of unfinished links would block the app for minutes. Addresses may
 * contain pairs of parentheses, as payment descriptions do.
 */
const LINK = /%\[((?:(?!%\[).)*?)\]\(((?:[^()\n]|\([^()\n]*\))*)\)/;

/** The first action that the platform offers with a post. Props can contain anything, so they are checked. */
export function firstActionOf({ props }: Pick<WirePost, 'props'>): Action {
  const [first]: unknown[] = Array.isArray(props?.actions) ? props.actions : [];
  if (!isRecord(first) || typeof first.uri !== 'string') return {};
  return { uri: first.uri, text: typeof first.text === 'string' ? first.text : undefined };
}

function actionOf(post: WirePost): Action {
  const [, text, uri] = LINK.exec(post.message ?? '') ?? [];
  return uri === undefined ? firstActionOf(post) : { uri, text };
}

const lastPartOf = (location: string) => location.slice(location.lastIndexOf('/') + 1);

function chargeOf(location: string): Record<string, string | undefined> {
  const [, query = ''] = location.split('?');
  const values: Record<string, string | undefined> = Object.fromEntries(
    query.split('&').map((pair) => pair.split('=')),
  );
  return { amount: values.amt, description: values.desc, uuid: values.uuid };
}

/** The post's type, depending on its link. If several rows match, the last one is used. */
const destinations: readonly [part: string, actionType: string, contextOf: (action: Action, uri: string) => object][] =
  [
    ['/start-encounter/', 'videoCall', (_, uri) => ({ encounterId: lastPartOf(uri) })],
    ['/encounter/', 'carePlan', (_, uri) => ({ encounterId: lastPartOf(uri) })],
    ['/create-child', 'createChild', ({ text }) => ({ text })],
    ['/photo-id', 'takeIdPhoto', ({ text }) => ({ text })],
    ['/charge', 'charge', ({ text }, uri) => ({ text, ...chargeOf(uri) })],
  ];

/** A short text for a post, for its bubble, the inbox and banners. */
export function formatPostMessage(post?: AnyPost | null): string {
  if (!post) return '';
  const { actionType, actionContext, file_ids, filenames, message } = post;
  if (actionType === 'videoCall') return I18n.t('ConversationScreen.videoConsultation');
  if (actionType === 'carePlan') return I18n.t('ConversationScreen.carePlan');
  if (actionType === 'createChild' || actionType === 'takeIdPhoto') return String(actionContext?.text ?? '');
  if (actionType === 'charge') return (message ?? '').replace(LINK, '$1');
  if (file_ids || filenames) return I18n.t('ConversationScreen.snippets.attachment');
  return message ?? '';
}

/**
 * Prepares a post for display. It needs the post as the server sent it, because this removes the link from the text.
 */
export function normalizePostActions(post: WirePost): ChatPost {
  let actionType = 'none';
  let actionContext: Record<string, unknown> | undefined;
  if (isSystemPost(post) && post.props) {
    actionType = String(post.props.type ?? 'none');
    actionContext = { ...post.props };
  }
  const action = actionOf(post);
  for (const [part, type, contextOf] of destinations) {
    if (!action.uri?.includes(part)) continue;
    actionType = type;
    actionContext = { ...contextOf(action, action.uri) };
  }
  const normalised: ChatPost = { ...post, actionType, actionContext };
  return { ...normalised, message: formatPostMessage(normalised) };
}
