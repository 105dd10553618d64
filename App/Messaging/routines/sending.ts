import { isUnclear } from '@tessarin/http';
import { errors } from '../../Platform/errors';
import { askBeforeLeaving } from '../../Platform/leaving';
import type { PickedFile, WirePost } from '../../Services/chatRecords';
import { call, put, type Routine, select } from '../../Store/effects';
import { INTAKE_MESSAGE_TYPES } from '../intakeForms';
import { isCustomMessageType, newestReceivedOf } from '../posts/classify';
import { type BotAnswer, type LinkContext, PatientHistoryTypes, type PostFlags } from '../state/actions';
import { selectChannel } from '../state/history';
import type { ChatChannel, PendingPost } from '../state/records';
import { thisDevice } from '../thisDevice';
import { chatApi, fetchNewPostsForChannel } from './fetching';
import { navigateToLink } from './links';

/** After this many failed retries, the member is told how to reach support. */
const RETRIES_BEFORE_NOTICE = 3;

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
      : PatientHistoryTypes.submitPostFailure(channelId, timeStamp, !isUnclear(response)),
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
      // The conversation shows the choice as an answer, but none was sent.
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

/** Whether the bot has asked something else since this choice. It would take the choice for the answer to that. */
function isOutdated({ props, follows }: PendingPost, channel: ChatChannel): boolean {
  const newest = newestReceivedOf(channel);
  if (!props.selected_choice || !newest || newest.create_at <= follows) return false;
  return Object.hasOwn(INTAKE_MESSAGE_TYPES, String(newest.props?.type)) && !isCustomMessageType(newest);
}

/**
 * Sends a failed post again. The server may have received it although its answer got lost. It recognises a repeated
 * post only for a while, so we look first.
 */
export function* retryPost({ channelId, postId }: { channelId: string; postId: number }): Routine {
  const canLook = yield* fetchNewPostsForChannel({ channelId });
  const channel = yield* select(selectChannel, channelId);
  const pending = channel?.pendingPosts[postId];
  if (!pending) return;
  if (isOutdated(pending, channel)) {
    yield* put(PatientHistoryTypes.removePendingPost(channelId, postId));
    return;
  }
  const { localId, failed, refused, answer, ...flags } = pending.props;
  const stopAsking = pending.localFile && askBeforeLeaving();
  try {
    if (canLook) {
      const fileIds = pending.localFile ? yield* uploadFile(channelId, pending.localFile) : [];
      const again = { channelId, timeStamp: postId, text: pending.message, flags };
      if (yield* createPost(again, fileIds, answer)) return;
    } else yield* put(PatientHistoryTypes.submitPostFailure(channelId, postId));
    const hasFailedOften = (flags.retryCount ?? 0) >= RETRIES_BEFORE_NOTICE;
    if (hasFailedOften) yield* put(PatientHistoryTypes.setFailedPostError(channelId, true));
  } catch {
    // No notice here: support can't help when the server refuses a file.
    yield* put(PatientHistoryTypes.submitPostFailure(channelId, postId));
  } finally {
    stopAsking?.();
  }
}
