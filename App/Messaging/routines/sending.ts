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

/** Whether the server will never accept the post, e.g. because it is too long. After other refusals, a retry may work. */
const isHopeless = ({ status }: { status?: number }) => status === 400 || status === 413;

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

function* postFailed({ channelId, timeStamp, flags }: Submission, isRefused = false): Routine {
  yield* put(PatientHistoryTypes.submitPostFailure(channelId, timeStamp, isRefused));
  const hasFailedOften = Number(flags?.retryCount ?? 0) >= RETRIES_BEFORE_NOTICE;
  if (hasFailedOften) yield* put(PatientHistoryTypes.setFailedPostError(channelId, true));
}

function* createPost(submission: Submission, fileIds: string[], answer?: BotAnswer | string): Routine {
  const { channelId, timeStamp, text, flags, payload } = submission;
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
  if (response.ok && post?.id) yield* put(PatientHistoryTypes.submitPostSuccess(channelId, post));
  else yield* postFailed(submission, isHopeless(response));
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

/** Whether the bot has asked something else since these choices. It would take them for the answer to that. */
function isOutdated({ props, follows }: PendingPost, channel: ChatChannel): boolean {
  const newest = newestReceivedOf(channel);
  const isChoice = Boolean(props.selected_choice ?? props.selected_choices ?? props.responses);
  if (!isChoice || !newest || newest.create_at <= follows) return false;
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
    const again = { channelId, timeStamp: postId, text: pending.message, flags };
    if (canLook) {
      const fileIds = pending.localFile ? yield* uploadFile(channelId, pending.localFile) : [];
      yield* createPost(again, fileIds, answer);
    } else yield* postFailed(again);
  } catch {
    // No notice here: support can't help when the server refuses a file.
    yield* put(PatientHistoryTypes.submitPostFailure(channelId, postId));
  } finally {
    stopAsking?.();
  }
}
