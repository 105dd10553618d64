import { isRecord } from '@tessarin/shape';
import { useEffect, useMemo } from 'react';
import { _Sprig } from '../../Core/surveys';
import { checkIsGynOrSexualHealthFlow } from '../intakeFlows';
import { postOf } from '../posts/classify';
import type { AnyPost, ChatChannel } from '../state/records';
import type { ChatContextValue } from './contexts';

const SETTLED_MILLISECONDS = 300;

function surveyOf(post?: AnyPost): string | undefined {
  const metadata = post?.props?.member_app_metadata;
  return isRecord(metadata) && typeof metadata.sprig_action === 'string' ? metadata.sprig_action : undefined;
}

const isEndOfCall = ({ props }: AnyPost) => props?.tessarin_type === 'episode_call_ended';

/** The survey after a call; undefined if there was no call. */
function useSurveyAfterCall({ hiddenPosts = {}, posts = {}, order }: Partial<ChatChannel>): string | undefined {
  const hasEnded = useMemo(() => Object.values(hiddenPosts).some(isEndOfCall), [hiddenPosts]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new post only changes `order`
  return useMemo(() => {
    if (!hasEnded) return undefined;
    return checkIsGynOrSexualHealthFlow(posts) ? 'MX_UROGYN_AFTERCONSULTATION' : 'PHONE_OR_VIDEO_ENDED';
  }, [hasEnded, posts, order]);
}

/** Reports what happens in a conversation to the survey service, which decides whether to ask the member about it. */
export function useSurveys({ channelId, conversation, order }: ChatContextValue) {
  const { posts, pendingPosts, hiddenPosts } = conversation ?? {};

  // biome-ignore lint/correctness/useExhaustiveDependencies: other fields of the conversation don't matter
  useEffect(() => {
    if (!conversation) return;
    // Waits until the change has been drawn, and reports each change once.
    setTimeout(() => {
      const asking = order.find((id) => surveyOf(postOf(conversation, id)));
      if (asking !== undefined) _Sprig.track(surveyOf(postOf(conversation, asking)), { episode_id: channelId });
    }, SETTLED_MILLISECONDS);
  }, [posts, pendingPosts, order, channelId]);

  const surveyAfterCall = useSurveyAfterCall(conversation ?? {});
  // biome-ignore lint/correctness/useExhaustiveDependencies: reported again when there are new hidden posts
  useEffect(() => {
    _Sprig.track(surveyAfterCall, { episode_id: channelId });
  }, [surveyAfterCall, hiddenPosts, channelId]);
}
