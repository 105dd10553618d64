import { useEffect, useMemo, useState } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { keepsHeights } from '../Components/layout/Frame';
import { useScrollToTop } from '../Components/layout/useScrollToTop';
import { ProgressBar } from '../Components/motion/ProgressBar';
import { Glyph } from '../Components/pictures/Glyph';
import { I18n } from '../I18n/I18n';
import type { IntakeAnswer } from '../Messaging/intakeAnswers';
import type { AnyPost } from '../Messaging/state/records';
import { Colors, Fonts, Metrics } from '../Themes';
import type { Resolvers } from './Attachment';
import { IntakePulsatingView } from './IntakePulsatingView';
import { IntakeQuestion } from './IntakeQuestion';
import { IntakeReplyPanel, MovingReplyForm } from './IntakeReplyPanel';
import { useLayout } from './layouts';
import { type Fullscreen, fullscreenOf, isHorizontal } from './prompt';
import { hasFailed, isRefused, isReplaceable, type Posts, questionIn } from './question';
import { useExit } from './useExit';

/** Each step is shown for 0.5 to 1.5 seconds. The next question with steps continues where this one ends. */
function useStepIndex(steps?: readonly string[]): number {
  const [stepIndex, setStepIndex] = useState(1);
  const isUnderWay = steps !== undefined && stepIndex <= steps.length;
  useEffect(() => {
    if (!isUnderWay) return;
    const timer = setTimeout(() => setStepIndex(stepIndex + 1), 500 + 1000 * Math.random());
    return () => clearTimeout(timer);
  }, [isUnderWay, stepIndex]);
  return stepIndex;
}

type IntakeProps = Resolvers &
  Posts & {
    channelId: string;
    userId: string | null;
    fullscreenState?: Fullscreen;
    onIntakeAnswerSend: (question: AnyPost, answer: IntakeAnswer) => void;
    retryPost: (id: AnyPost['id']) => void;
    exitAlert?: unknown;
    exitAction?: () => void;
  };

/** Shows one question at a time on the whole screen, with a form to answer it. */
export function Intake({
  order,
  posts,
  channelId,
  userId,
  fullscreenState = {},
  onIntakeAnswerSend,
  exitAlert,
  exitAction,
  ...answering
}: IntakeProps) {
  const { question, answers } = useMemo(() => questionIn({ order, posts }, userId), [order, posts, userId]);
  const fullscreen = useMemo(() => fullscreenOf(question), [question]);
  const { loading, pulsating } = fullscreen;
  const [shownId, setShownId] = useState<AnyPost['id']>();
  const isQuestionShown = question !== undefined && shownId === question.id;

  const steps = loading && (loading.steps ?? []);
  const stepIndex = useStepIndex(steps);
  const showReplyPanel = isQuestionShown && (!steps || stepIndex > steps.length);
  const layout = useLayout(question, isHorizontal(fullscreen));
  const scrollView = useScrollToTop([layout.shrinkCard, isQuestionShown]);
  const { exit, sheets } = useExit({ channelId, question, posts, exitAlert, exitAction });

  const isSending = answers.length > 0 && !answers.some(hasFailed);
  const form = (
    <MovingReplyForm
      question={question}
      isShown={showReplyPanel && answers.every(isReplaceable)}
      isOverlay={layout.overlayReplyForm}
      refusedText={answers.find(isRefused)?.message}
      onAnswerSend={onIntakeAnswerSend}
    />
  );

  return (
    <KeyboardAvoidingView style={styles.page} behavior="padding">
      {pulsating && <IntakePulsatingView />}
      <ScrollView
        {...keepsHeights}
        ref={scrollView}
        contentContainerStyle={[styles.card, layout.shrinkCard && styles.shrinking]}
        stickyHeaderIndices={[0]}
        alwaysBounceVertical={false}
        keyboardShouldPersistTaps="handled"
      >
        <View style={styles.header}>
          <ProgressBar
            processing={isSending || !isQuestionShown}
            show={fullscreenState.progress !== undefined}
            {...fullscreenState.progress}
          />
          <TessarinTouchableOpacity
            analyticsName="Close"
            onPress={exit}
            aria-label={I18n.t('AccessibilityIcons.close')}
            style={styles.close}
            testID="intakeCloseBtn"
          >
            <Glyph name="close" size={Fonts.size.h2} color={Colors.text} />
          </TessarinTouchableOpacity>
        </View>
        <IntakeQuestion
          question={question}
          isMultiPrompt={question?.props?.type === 'prompt_multi_subprompt'}
          onQuestionShow={setShownId}
          currentStepIndex={stepIndex}
        />
        <IntakeReplyPanel
          question={question}
          answers={answers}
          showReplyPanel={showReplyPanel}
          shrink={layout.shrinkReplyPanel}
          noGrow={layout.replyPanelNoGrow}
          {...answering}
        >
          {!layout.overlayReplyForm && form}
        </IntakeReplyPanel>
      </ScrollView>
      {layout.overlayReplyForm && form}
      {sheets}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', backgroundColor: Colors.appBg },
  card: { flexGrow: 1, width: '100%', maxWidth: 600, alignSelf: 'center', justifyContent: 'space-between' },
  shrinking: { flexShrink: 1 },
  header: { paddingTop: Metrics.statusBarHeight },
  close: { alignSelf: 'flex-end', width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
