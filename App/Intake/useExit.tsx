import { useIsFocused } from '@react-navigation/native';
import { isRecord } from '@tessarin/shape';
import { useEffect, useRef, useState } from 'react';
import { _Analytics } from '../Core/analytics';
import { _Sprig } from '../Core/surveys';
import { I18n } from '../I18n/I18n';
import { closeConversation } from '../Messaging/closeConversation';
import {
  checkIsGynOrSexualHealthFlow,
  checkIsIntakeCancelable,
  checkIsPrescriptionFlow,
} from '../Messaging/intakeFlows';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { selectChannel, selectHistory } from '../Messaging/state/history';
import type { AnyPost } from '../Messaging/state/records';
import { alert } from '../Platform/alert';
import { backKey } from '../Platform/backKey';
import { device } from '../Platform/device';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { CancelChatModal, ConfirmCancelChatModal } from './CancelChatModals';
import type { Posts } from './question';

/** One sheet must be closed before the next one opens. */
const HAND_OVER_MILLISECONDS = 500;

const SCREEN_NAMES = { ask: 'Intake ask cancel chat modal', confirm: 'Intake confirm cancel chat modal' };

const surveyProperties = (question?: AnyPost) => ({
  intake_utterance: question?.props?.utterance,
  intake_message: question?.message,
});

const trackSprigSurvey = (question?: AnyPost, name = 'MX_DROPOFF_INTAKE') =>
  _Sprig.track(name, surveyProperties(question));

type Leaving = {
  channelId: string;
  question?: AnyPost;
  posts: Posts['posts'];
  /** The texts that a questionnaire shows when the member wants to leave it. */
  exitAlert?: unknown;
  /** Runs instead of all questions. */
  exitAction?: () => void;
};

/** The ways out of an intake, and the questions that come first. The screen must draw `sheets` over the page. */
export function useExit({ channelId, question, posts, exitAlert, exitAction }: Leaving) {
  const dispatch = useAppDispatch();
  const { enableArchiveEpisode } = useAppSelector(({ features }) => features);
  const archiveEpisodeRunning = useAppSelector((state) => selectHistory(state).archiveEpisodeRunning);
  const hiddenPosts = useAppSelector((state) => selectChannel(state, channelId)?.hiddenPosts);
  const [sheet, setSheet] = useState<keyof typeof SCREEN_NAMES>();
  const handOver = useRef<ReturnType<typeof setTimeout>>(undefined);

  const ownTexts = isRecord(exitAlert) ? exitAlert : {};
  const hasSheets = enableArchiveEpisode && Object.keys(ownTexts).length === 0;
  const isGynFlow = checkIsGynOrSexualHealthFlow(posts);

  function showAlert() {
    const textOf = (name: 'title' | 'description' | 'exit' | 'continue') =>
      (typeof ownTexts[name] === 'string' && ownTexts[name]) || I18n.t(`Intake.alert.${name}`);
    const track = (button_value: string, button_text: string) =>
      _Analytics.trackEvent('button_click', { button_value, button_text });

    const exit = {
      text: textOf('exit'),
      onPress() {
        track('Intake exit', exit.text);
        closeConversation(channelId);
        const survey = checkIsPrescriptionFlow(posts, question) ? 'MX_NC_PRESCRIPTION_DROPOFF' : undefined;
        trackSprigSurvey(question, survey ?? (isGynFlow ? 'MX_GYN_DROPOFF' : undefined));
      },
    };
    const goOn = { text: textOf('continue'), onPress: () => track('Intake continue', goOn.text) };
    const buttons = device.platform === 'android' ? [exit, goOn] : [goOn, exit];
    alert(textOf('title'), textOf('description'), buttons);
  }

  function exit() {
    if (exitAction) exitAction();
    else if (hasSheets && checkIsIntakeCancelable(hiddenPosts)) setSheet('ask');
    else showAlert();
  }

  const isFocused = useIsFocused();
  const newest = useRef({ exit, isFocused });
  newest.current = { exit, isFocused };
  useEffect(
    () =>
      backKey.onPress(() => {
        const { exit, isFocused } = newest.current;
        // A screen above the intake, such as another conversation, closes first.
        if (isFocused) exit();
        return isFocused;
      }),
    [],
  );

  useEffect(() => {
    if (sheet) _Analytics.trackScreen(SCREEN_NAMES[sheet]);
  }, [sheet]);
  useEffect(() => () => clearTimeout(handOver.current), []);

  function close() {
    clearTimeout(handOver.current);
    setSheet(undefined);
  }
  function changeTo(next: typeof sheet) {
    close();
    handOver.current = setTimeout(() => setSheet(next), HAND_OVER_MILLISECONDS);
  }
  function saveChat() {
    closeConversation(channelId);
    trackSprigSurvey(question);
  }
  const archive = () =>
    dispatch(
      PatientHistoryTypes.archiveEpisodeRequest(
        channelId,
        isGynFlow ? { trackName: 'MX_GYN_DROPOFF', eventProperties: surveyProperties(question) } : {},
      ),
    );

  const sheets = hasSheets && (
    <>
      <CancelChatModal
        isVisible={sheet === 'ask'}
        onSaveChat={saveChat}
        onCancelChat={() => changeTo('confirm')}
        onCloseModal={close}
      />
      <ConfirmCancelChatModal
        isVisible={sheet === 'confirm'}
        goBack={() => changeTo('ask')}
        onCloseModal={close}
        onArchiveEpisode={archive}
        archiveEpisodeRunning={archiveEpisodeRunning}
        questionPost={question}
        trackSprigSurvey={trackSprigSurvey}
      />
    </>
  );
  return { exit, sheets };
}
