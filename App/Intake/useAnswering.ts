import { useMemo } from 'react';
import { useStore } from 'react-redux';
import type { IntakeAnswer } from '../Messaging/intakeAnswers';
import { sendIntakeAnswer } from '../Messaging/sendIntakeAnswer';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { selectChannel } from '../Messaging/state/history';
import type { AnyPost } from '../Messaging/state/records';
import { trackPress } from '../Messaging/trackPress';
import { MattermostApi } from '../Services/chatApi';
import { selectAccessToken, selectLoginState } from '../Session/state/login';
import type { RootState } from '../Store/rootReducer';
import type { Resolvers } from './Attachment';
import { hasFailed, isReplaceable, lacksBooking, newestPostsOf, questionIn } from './question';

/** Accepts one answer per question, and only to the question that the member sees. */
export function useAnswering(channelId: string) {
  const store = useStore<RootState>();
  return useMemo(() => {
    const channel = () => selectChannel(store.getState(), channelId);
    const api = () => MattermostApi.create(selectAccessToken(store.getState()));
    return {
      // After a press, the screen takes a moment to draw the next question, and the bot would take a second answer for
      // one to that question. The store already knows what was asked and answered, so we check there.
      onIntakeAnswerSend(seen: AnyPost, answer: IntakeAnswer) {
        const { messagingUserId } = selectLoginState(store.getState());
        const posts = newestPostsOf(channel());
        const { question, answers } = questionIn(posts, messagingUserId);
        const isOpen = question?.id === seen.id && answers.every(isReplaceable);
        if (!isOpen && !lacksBooking(posts, seen)) return;
        const replaced = isOpen ? answers : [];
        for (const { id } of replaced) store.dispatch(PatientHistoryTypes.removePendingPost(channelId, Number(id)));
        // Counts on, so that members whose answers are all refused are told how to reach support.
        const { retryCount } = replaced[0]?.props ?? {};
        const props = retryCount ? { ...answer.props, retryCount } : answer.props;
        sendIntakeAnswer(store, channelId, { ...answer, props });
      },
      retryPost(id: AnyPost['id']) {
        const failed = channel()?.pendingPosts[Number(id)];
        if (!failed || !hasFailed(failed)) return;
        trackPress('Retry send message');
        store.dispatch(PatientHistoryTypes.retryPostRequest(channelId, failed.id));
      },
      resolveAttachmentUrl: (fileId) => api().getPublicUrl({ fileId }),
      resolveGetPostFileMetadata: (postId) => api().getPostFileInfo({ postId }),
    } satisfies Resolvers & Record<string, unknown>;
  }, [store, channelId]);
}
