import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet } from 'react-native';
import { responsive } from '../Components/layout/responsiveStyles';
import type { AnyPost } from '../Messaging/state/records';
import { Metrics } from '../Themes';
import { comeIn, leave, passing, play } from './motion';
import { fullscreenOf, isHorizontal } from './prompt';
import { QuestionText } from './QuestionText';

type IntakeQuestionProps = {
  question?: AnyPost;
  /** Its form says itself what is asked. The card only leaves, and tells when it has gone. */
  isMultiPrompt: boolean;
  /** This question begins to come in. */
  onQuestionShow: (id: AnyPost['id']) => void;
  currentStepIndex: number;
};

/** The question that fills the screen. When there is a new one, the old one leaves first. */
export function IntakeQuestion({ question, isMultiPrompt, onQuestionShow, currentStepIndex }: IntakeQuestionProps) {
  const [position] = useState(() => new Animated.Value(0));
  const [shownId, setShownId] = useState<AnyPost['id']>();
  const text = useRef<ScrollView>(null);
  const tell = useEffectEvent(onQuestionShow);

  // What is drawn while it leaves. An edited question takes its own place at once.
  const drawn = useRef<AnyPost>(undefined);
  if (question?.id === shownId) drawn.current = isMultiPrompt ? undefined : question;

  const id = question?.id;
  useEffect(() => {
    let stop = play(leave(position), () => {
      text.current?.scrollTo({ y: 0, animated: false });
      setShownId(id);
      position.setValue(0);
      stop = play(comeIn(position), () => position.setValue(1));
      if (id !== undefined) tell(id);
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
  // It gives way before its neighbours do, and stays at the top where they leave room.
  card: {
    ...responsive.capped,
    flexGrow: 0,
    flexShrink: 3,
    marginBottom: 'auto',
  },
  text: { paddingHorizontal: 2 * Metrics.baseMargin, paddingBottom: 2 * Metrics.baseMargin },
});
