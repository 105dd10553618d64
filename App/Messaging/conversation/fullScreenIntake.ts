import { INTAKE_REPLY_FORMS } from '../intakeForms';
import type { ChatChannel } from '../state/records';

/** The chat can answer every kind of question. The full screen can only answer those that a feature has a form for. */
const hasForm = (type: unknown) =>
  !Object.hasOwn(INTAKE_REPLY_FORMS, String(type)) ||
  INTAKE_REPLY_FORMS[type as keyof typeof INTAKE_REPLY_FORMS].component !== undefined;

/** The newest post from others decides, so the member's own answers don't change the screen. */
export function wantsFullScreen(channel: ChatChannel | undefined, userId: string | null): boolean {
  const newest = channel?.order.find((id) => channel.posts[id]?.user_id !== userId);
  const props = channel?.posts[newest ?? '']?.props;
  return Boolean(props?.member_app_fullscreen) && !props?.missingData && hasForm(props?.type);
}
