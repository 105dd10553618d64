import { type ReactNode, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { responsive } from '../Components/layout/responsiveStyles';
import { useOnLayout } from '../Components/layout/useOnLayout';
import type { IntakeAnswer as Answer } from '../Messaging/intakeAnswers';
import type { AnyPost } from '../Messaging/state/records';
import type { Resolvers } from './Attachment';
import { IntakeAnswer } from './IntakeAnswer';
import { IntakeReplyForm } from './IntakeReplyForm';
import { passing, usePassage } from './motion';
import { fullscreenOf, isHorizontal, readPrompt } from './prompt';
import { hasFailed, isReplaceable } from './question';

/** Whether the form needs the full width. Other forms are as wide as their content. */
function isWide(question: AnyPost): boolean {
  const { type, choices = [], choices_display_variant, member_app_fullscreen } = readPrompt(question.props ?? {});
  const isSingle = type === 'prompt_choice_single';
  return (
    ['prompt_text', 'prompt_provider_list', 'prompt_choice_image_map', 'prompt_multi_subprompt'].includes(
      String(type),
    ) ||
    (isSingle && (choices.length === 1 || member_app_fullscreen?.layout_style === 'skip_button')) ||
    choices_display_variant === 'horizontal'
  );
}

type MovingReplyFormProps = {
  question?: AnyPost;
  /** The member can read the question and answer it. */
  isShown: boolean;
  /** The form lies over the page and animates itself. */
  isOverlay: boolean;
  refusedText?: string;
  onAnswerSend: (question: AnyPost, answer: Answer) => void;
};

/** Moves in after its question, and out once it is answered. While it moves out, it can't be pressed. */
export function MovingReplyForm({ question, isShown, isOverlay, refusedText, onAnswerSend }: MovingReplyFormProps) {
  const frame = useRef<View>(null);
  const isSideways = isHorizontal(fullscreenOf(question));
  const { position, shown } = usePassage(isShown ? question : undefined, isSideways ? 2 : 0, frame);
  if (!shown) return null;

  const motion = [passing(position, isSideways), !isShown && styles.gone];
  const form = (
    <IntakeReplyForm
      key={shown.id}
      question={shown}
      disabled={!isShown}
      refusedText={refusedText}
      sendAnswer={(answer) => onAnswerSend(shown, answer)}
      // The type of `style` doesn't include animated styles.
      style={isOverlay && ([motion, styles.overlay] as object)}
    />
  );
  if (isOverlay) return form;
  const isPage = shown.props?.type === 'prompt_multi_subprompt';
  return (
    <Animated.View style={[styles.frame, motion, isWide(shown) && styles.wide, isPage && styles.page]}>
      <View ref={frame} style={isPage ? styles.page : styles.frame}>
        {form}
      </View>
    </Animated.View>
  );
}

type IntakeReplyPanelProps = Resolvers & {
  question?: AnyPost;
  /** What the member has sent since the question, newest first. */
  answers: readonly AnyPost[];
  showReplyPanel: boolean;
  shrink: boolean;
  noGrow: boolean;
  retryPost: (id: AnyPost['id']) => void;
  /** The form, unless it lies over the page. */
  children: ReactNode;
};

/** Shows the form below the question, and then the member's answer. */
export function IntakeReplyPanel({
  question,
  answers,
  showReplyPanel,
  shrink,
  noGrow,
  retryPost,
  children,
  ...resolvers
}: IntakeReplyPanelProps) {
  const { animate_answer } = fullscreenOf(question);
  // Failed answers are always shown, or the member would wait for a reply that can't come.
  const visible = animate_answer ? answers : answers.filter(hasFailed);
  const { position, shown } = usePassage(showReplyPanel && visible.length > 0 ? visible : undefined, 2);
  const [{ height }, onLayout] = useOnLayout();
  const isPage = question?.props?.type === 'prompt_multi_subprompt';

  return (
    <View
      style={[
        responsive.capped,
        styles.panel,
        isPage && styles.pagePanel,
        shrink && styles.shrinking,
        noGrow && styles.notGrowing,
        // The form comes back below an answer that can be replaced.
        shown && (shown.every(isReplaceable) ? { paddingTop: height } : { minHeight: height }),
      ]}
    >
      {shown && (
        <Animated.View
          onLayout={onLayout}
          style={[styles.answers, passing(position, isHorizontal(fullscreenOf(question)))]}
        >
          {shown.map((answer, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: an answer gets another id when it has arrived
            <IntakeAnswer key={index} answer={answer} onRetry={retryPost} {...resolvers} />
          ))}
        </Animated.View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flexGrow: 1, flexShrink: 0, alignItems: 'flex-end', justifyContent: 'flex-end', zIndex: 10 },
  pagePanel: { alignItems: 'stretch', justifyContent: 'flex-start', overflow: 'hidden' },
  shrinking: { flexShrink: 1 },
  notGrowing: { flexGrow: 0 },
  answers: { position: 'absolute', top: 0, right: 0 },
  wide: { width: '100%' },
  frame: { flexShrink: 1, maxWidth: '100%' },
  page: { flexGrow: 1, flexShrink: 1 },
  overlay: { width: '100%', maxWidth: 800, marginHorizontal: 'auto' },
  gone: { pointerEvents: 'none' },
});
