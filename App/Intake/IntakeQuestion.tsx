import { useEffect, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet } from 'react-native';
import { responsive } from '../Components/layout/responsiveStyles';
import type { AnyPost } from '../Messaging/state/records';
import { Metrics } from '../Themes';
import { comeIn, leave, passing, play } from './motion';
import { fullscreenOf, isHorizontal } from './prompt';
import { QuestionText } from './QuestionText';

type IntakeQuestionProps = {
  question?: AnyPost;
  /** The form shows the question itself. This card stays empty, and only lets the previous question move out. */
  isMultiPrompt: boolean;
  /** Called when this question starts to move in. */
  onQuestionShow: (id: AnyPost['id']) => void;
  currentStepIndex: number;
};

/** The question that fills the screen. The previous question moves out before a new one moves in. */
export function IntakeQuestion({ question, isMultiPrompt, onQuestionShow, currentStepIndex }: IntakeQuestionProps) {
  const [position] = useState(() => new Animated.Value(0));
  const [shownId, setShownId] = useState<AnyPost['id']>();
  const text = useRef<ScrollView>(null);
  const tell = useRef(onQuestionShow);
  tell.current = onQuestionShow;

  // The question on the screen, which is still drawn while it moves out. An edited question is replaced at once.
  const drawn = useRef<AnyPost>(undefined);
  if (question?.id === shownId) drawn.current = isMultiPrompt ? undefined : question;

  const id = question?.id;
  useEffect(() => {
    let stop = play(leave(position), () => {
      text.current?.scrollTo({ y: 0, animated: false });
      setShownId(id);
      position.setValue(0);
      stop = play(comeIn(position), () => position.setValue(1));
      if (id !== undefined) tell.current(id);
    });
    return () => stop();
  }, [id, position]);

  return (
    <Animated.View style={[styles.card, passing(position, isHorizontal(fullscreenOf(drawn.current)))]}>
      {drawn.current?.message ? (
        <ScrollView ref={text} bounces={false} alwaysBounceVertical={false} contentContainerStyle={styles.text}>
          <QuestionText key={drawn.current.id} post={drawn.current} currentStepIndex={currentStepIndex} />
        </ScrollView>
      ) : null}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // Shrinks before the parts around it do, and stays at the top if there is space left.
  card: {
    ...responsive.capped,
    flexGrow: 0,
    flexShrink: 3,
    marginBottom: 'auto',
  },
  text: { paddingHorizontal: 2 * Metrics.baseMargin, paddingBottom: 2 * Metrics.baseMargin },
});
