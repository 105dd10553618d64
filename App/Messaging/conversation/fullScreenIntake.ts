import { INTAKE_REPLY_FORMS } from '../intakeForms';
import type { ChatChannel } from '../state/records';

/** The chat has a way to answer each kind of question, the whole screen only those for which some feature has a form. */
const hasForm = (type: unknown) =>
  !Object.hasOwn(INTAKE_REPLY_FORMS, String(type)) ||
  INTAKE_REPLY_FORMS[type as keyof typeof INTAKE_REPLY_FORMS].component !== undefined;

/** The newest post of others decides: what the member answers changes nothing. */
export function wantsFullScreen(channel: ChatChannel | undefined, userId: string | null): boolean {
  const newest = channel?.order.find((id) => channel.posts[id]?.user_id !== userId);
  const props = channel?.posts[newest ?? '']?.props;
  return Boolean(props?.member_app_fullscreen) && !props?.missingData && hasForm(props?.type);
}
