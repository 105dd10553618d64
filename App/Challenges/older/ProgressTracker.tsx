import { type ReactNode, type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { raised } from '../../Components/cards/raised';
import { Animation } from '../../Components/motion/Animation';
import { Typography } from '../../Components/texts/Typography';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import { idle } from '../../Platform/idle';
import { Colors, Metrics } from '../../Themes';
import { cleanupMetric, goalMetric } from './metrics';

const EMOJIS = ['🔥', '💯', '👍', '😎', '💪', '⭐', '🎊', '🏅', '🏆', '🎉'];
const AT_ONCE = 3;

type Props = {
  metric?: string;
  /** Both use the unit of `metric`. */
  participant_goal: number;
  userChallengeGoal?: number;
};

/** The member's progress towards the goal that older challenges have for each member. */
export function ProgressTracker({ metric, participant_goal, userChallengeGoal = 0 }: Props) {
  const share = (100 * userChallengeGoal) / participant_goal;
  const isReached = share >= 100;
  const { ref, isInViewPort, unwatch } = useInViewPort();
  const [confettis, setConfettis] = useState<readonly string[]>([]);

  useEffect(() => {
    if (!isReached || !isInViewPort) return;
    let isWanted = true;
    // Confetti would make the opening animation of the screen stutter.
    idle().then(() => {
      if (!isWanted) return;
      unwatch();
      setConfettis(drawDifferent(AT_ONCE, EMOJIS));
      _Analytics.trackScreen('Confetti cannon');
    });
    return () => {
      isWanted = false;
    };
  }, [isReached, isInViewPort, unwatch]);

  return (
    <View style={styles.card} testID="progressTracker">
      {isReached && (
        <Typography align="center">{I18n.t('WellnessCenter.challenges.challengeGoalCompleted')}</Typography>
      )}
      <RandomizeConfettis confettis={confettis}>
        <View ref={ref} style={styles.row} collapsable={false}>
          <Caption of="you" />
          <Caption of="challengeGoal" />
        </View>
      </RandomizeConfettis>
      <View style={styles.track}>
        <View style={[styles.filled, { width: `${Math.min(100, share)}%` }]} />
      </View>
      <View style={styles.row}>
        <Typography variant="bodyLarge" color="accent" testID="userProgress">
          {`${cleanupMetric(userChallengeGoal, metric)} ${goalMetric(undefined, metric) ?? ''}`}
        </Typography>
        <Typography variant="bodyLarge" color="accent" testID="goal">
          {cleanupMetric(participant_goal, metric)}
        </Typography>
      </View>
    </View>
  );
}

const Caption = ({ of }: { of: 'you' | 'challengeGoal' }) => (
  <Typography variant="caption" style={styles.caption}>
    {I18n.t(`WellnessCenter.challenges.${of}`)}
  </Typography>
);

/** Random items without repetition. */
function drawDifferent(count: number, from: readonly string[]): string[] {
  const left = [...from];
  return Array.from({ length: count }, () => left.splice(Math.floor(Math.random() * left.length), 1)).flat();
}

type ConfettiProps = { confettis: readonly string[]; numberOfElems?: number; children: ReactNode };

/** One burst of confetti for each emoji, all at the same time. */
const RandomizeConfettis = ({ confettis, numberOfElems = 10, children }: ConfettiProps) =>
  confettis.reduce<ReactNode>(
    (inner, text) => (
      <Animation key={text} text={text} numberOfElems={numberOfElems}>
        {inner}
      </Animation>
    ),
    children,
  );

/**
 * Whether a view is completely visible. There is no event for this while scrolling, so it checks repeatedly until
 * `unwatch`.
 */
function useInViewPort(delay = 100) {
  const ref: RefObject<View | null> = useRef<View>(null);
  const [isInViewPort, setIsInViewPort] = useState(false);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const { width, height } = useWindowDimensions();
  const unwatch = useCallback(() => clearInterval(timer.current), []);

  useEffect(() => {
    const look = () =>
      ref.current?.measureInWindow((left, top, viewWidth, viewHeight) => {
        const [right, bottom] = [left + viewWidth, top + viewHeight];
        setIsInViewPort(bottom !== 0 && top >= 0 && bottom <= height && right > 0 && right <= width);
      });
    timer.current = setInterval(look, delay);
    return unwatch;
  }, [delay, width, height, unwatch]);
  return { ref, isInViewPort, unwatch };
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: {
    ...raised,
    gap: baseMargin / 2,
    padding: baseMargin,
    marginHorizontal: baseMargin,
    // Overlaps the section above.
    marginTop: -baseMargin * 2.5,
    borderRadius: 10,
    backgroundColor: Colors.elementsBg,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  caption: { textTransform: 'uppercase' },
  track: { height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: Colors.textInverted },
  filled: { height: '100%', backgroundColor: Colors.accent },
});
