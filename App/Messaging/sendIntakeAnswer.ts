import { selectLoginState } from '../Session/state/login';
import type { RootState } from '../Store/rootReducer';
import type { IntakeAnswer } from './intakeAnswers';
import { channelToTimeStampForNewPost } from './posts/classify';
import { PatientHistoryTypes } from './state/actions';
import { selectChannel } from './state/history';
import { trackPress } from './trackPress';

export type ChatStore = { getState(): RootState; dispatch(action: { type: string }): unknown };

/** Sends an answer of the intake into its conversation, which shows it at once. */
export function sendIntakeAnswer(store: ChatStore, channelId: string, answer: IntakeAnswer): void {
  const { display = '', props, fileObj } = answer;
  const { messagingUserId } = selectLoginState(store.getState());
  const now = channelToTimeStampForNewPost(selectChannel(store.getState(), channelId));
  trackPress('Send intake answer');
  store.dispatch(
    fileObj
      ? PatientHistoryTypes.submitFilePostRequest(channelId, messagingUserId, fileObj, now, props)
      : PatientHistoryTypes.submitTextWithPayloadPostRequest(channelId, messagingUserId, display, now, props),
  );
  store.dispatch(PatientHistoryTypes.updateChannelLastViewed(channelId));
}
