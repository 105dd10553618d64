import { errors } from '../../Platform/errors';
import { askBeforeLeaving } from '../../Platform/leaving';
import type { PickedFile, WirePost } from '../../Services/chatRecords';
import { call, put, type Routine, select } from '../../Store/effects';
import { type BotAnswer, type LinkContext, PatientHistoryTypes, type PostFlags } from '../state/actions';
import { selectChannel } from '../state/history';
import { thisDevice } from '../thisDevice';
import { chatApi, fetchNewPostsForChannel } from './fetching';
import { navigateToLink } from './links';

/** After this many failures, the member is told how to reach support. */
const FAILURES_BEFORE_NOTICE = 3;

type Submission = {
  channelId: string;
  timeStamp: number;
  text?: string;
  answer?: BotAnswer;
  fileObj?: PickedFile;
  flags?: PostFlags;
  payload?: unknown;
};

const choiceOf = ({ flags }: Submission) =>
  (flags?.selected_choice as { link?: string; context?: LinkContext } | undefined) ?? {};

function* uploadFile(channelId: string, file: PickedFile): Routine<string[]> {
  const { file_infos } = yield* call((yield* chatApi()).uploadFile, channelId, file);
  const id = file_infos[0]?.id;
  if (!id) throw new Error('The server did not accept the file');
  return [id];
}

/** Returns whether the server has accepted the post. */
function* createPost(
  { channelId, timeStamp, text, flags, payload }: Submission,
  fileIds: string[],
  answer?: BotAnswer | string,
): Routine<boolean> {
  const { createUserPost } = yield* chatApi();
  const message = text ?? '';
  const response = yield* call(
    createUserPost,
    channelId,
    message,
    fileIds,
    thisDevice,
    timeStamp,
    answer,
    flags,
    payload,
  );
  const post: WirePost | null | undefined = response.data;
  const isCreated = response.ok && Boolean(post?.id);
  yield* put(
    isCreated && post
      ? PatientHistoryTypes.submitPostSuccess(channelId, post)
      : PatientHistoryTypes.submitPostFailure(channelId, timeStamp),
  );
  return isCreated;
}

/** Sends a text, an answer or a file. The conversation already shows it. */
export function* submitPost(submission: Submission): Routine {
  const { channelId, timeStamp, fileObj } = submission;
  const { link, context } = choiceOf(submission);
  // Until the file is sent, it exists only in this page, so the member is asked before leaving.
  const stopAsking = fileObj && askBeforeLeaving();
  try {
    if (link) {
      yield* navigateToLink({ link, context });
      // Opening a link sends no answer, so the question can still be answered.
      yield* put(PatientHistoryTypes.removePendingPost(channelId, timeStamp));
      return;
    }
    const fileIds = fileObj ? yield* uploadFile(channelId, fileObj) : [];
    const text = fileObj ? 'Image Upload' : (submission.answer?.text ?? submission.text);
    yield* createPost({ ...submission, text }, fileIds, submission.answer);
  } catch (error) {
    yield* put(PatientHistoryTypes.submitPostFailure(channelId, timeStamp));
    if (!fileObj) errors.captureException(error);
  } finally {
    stopAsking?.();
  }
}

const selectPending = (state: Parameters<typeof selectChannel>[0], channelId: string, postId: number) =>
  selectChannel(state, channelId)?.pendingPosts[postId];

/**
 * Sends a failed post again. The server may have received it although its answer got lost, so we check that first;
 * otherwise the care team would get it twice.
 */
export function* retryPost({ channelId, postId }: { channelId: string; postId: number }): Routine {
  const canLook = yield* fetchNewPostsForChannel({ channelId });
  const pending = yield* select(selectPending, channelId, postId);
  if (!pending) return;
  const { localId, failed, answer, ...flags } = pending.props;
  const stopAsking = pending.localFile && askBeforeLeaving();
  try {
    if (canLook) {
      const fileIds = pending.localFile ? yield* uploadFile(channelId, pending.localFile) : [];
      const again = { channelId, timeStamp: postId, text: pending.message, flags };
      if (yield* createPost(again, fileIds, answer)) return;
    } else yield* put(PatientHistoryTypes.submitPostFailure(channelId, postId));
    const hasFailedOften = (flags.retryCount ?? 0) >= FAILURES_BEFORE_NOTICE;
    if (hasFailedOften) yield* put(PatientHistoryTypes.setFailedPostError(channelId, true));
  } catch {
    // The server can be reached, but doesn't accept the file.
    yield* put(PatientHistoryTypes.submitPostFailure(channelId, postId));
  } finally {
    stopAsking?.();
  }
}
