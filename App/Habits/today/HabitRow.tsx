import { useEffect } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { Card } from '../../Components/cards/Card';
import { Animation } from '../../Components/motion/Animation';
import { Spinner } from '../../Components/motion/Spinner';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { announce } from '../../Platform/announce';
import { Colors, Fonts, Metrics } from '../../Themes';
import type { Habit, HabitProgressStats } from '../state/records';
import { Cupboard } from './Cupboard';
import { ctaText, isDone, promptText } from './habitRows';
import { cutAroundRun } from './markedRun';

type Props = {
  habit: Habit;
  day: string;
  today: string;
  stats?: HabitProgressStats;
  isMarking: boolean;
  /** The member has marked it just now, in this list. */
  isJustDone: boolean;
  isCupboardOpen: boolean;
  onMark: () => void;
  onOpenProgress: () => void;
  onEdit: () => void;
  onToggleCupboard: () => void;
};

const ENOUGH_FOR_A_FIRE = 3;

/** A habit in the list of the day, with its buttons. */
export function HabitRow({ habit, day, today, stats, isMarking, isJustDone, isCupboardOpen, ...on }: Props) {
  const title = I18n.serverString(habit.title);
  const isOnFire = (stats?.weekly.timesCompleted ?? 0) >= ENOUGH_FOR_A_FIRE;
  const progress = [I18n.t('AccessibilityIcons.habits.progress'), title];
  if (isOnFire) progress.push(I18n.t('Habits.spoken.onFire'));
  return (
    <Card style={[styles.card, isDone(habit) && styles.doneCard]} testID="habit">
      <Typography variant="h4" style={isDone(habit) && styles.doneTitle}>
        {title}
      </Typography>
      {!!habit.prompt && (
        <Typography variant="bodySmall" testID="habitSubtitle">
          {promptText(habit)}
        </Typography>
      )}
      <View style={styles.controls}>
        <DoneButton
          title={title}
          isDone={isDone(habit)}
          isThirdTime={stats?.weekly.thirdTimeCompletedOn === day}
          cta={ctaText(day, today)}
          isMarking={isMarking}
          onPress={on.onMark}
        />
        <TouchableOpacity
          onPress={on.onOpenProgress}
          accessibilityRole="button"
          aria-label={progress.join(', ')}
          style={styles.icon}
          testID="openProgressModal"
        >
          <Icon variant="material" src="chart-timeline-variant" size={25} color="text" />
          {isOnFire && <Text style={styles.fire}>🔥</Text>}
        </TouchableOpacity>
        {day === today && (
          <TouchableOpacity
            onPress={on.onEdit}
            accessibilityRole="button"
            aria-label={`${I18n.t('AccessibilityIcons.habits.edit')}, ${title}`}
            style={styles.icon}
            testID="openHabitActionsModal"
          >
            <Icon variant="material" src="cog-outline" size={26} color="text" />
          </TouchableOpacity>
        )}
      </View>
      <Cupboard habitId={habit.identifier} title={title} isOpen={isCupboardOpen} onToggle={on.onToggleCupboard} />
      {isJustDone && stats && <Celebration title={title} stats={stats} />}
    </Card>
  );
}

type DoneButtonProps = {
  title: string;
  isDone: boolean;
  isThirdTime: boolean;
  cta: string;
  isMarking: boolean;
  onPress: () => void;
};

/** The visible text is the same before and after, so screen readers get a checkbox that is ticked or not. */
function DoneButton({ title, isDone, isThirdTime, cta, isMarking, onPress }: DoneButtonProps) {
  const [before, raised, after] = cutAroundRun(I18n.t('Habits.habit.thirdTime'));
  const textStyle = [styles.ctaText, isDone && styles.doneText];
  const content = !isDone ? (
    <Text style={textStyle}>{cta}</Text>
  ) : isThirdTime ? (
    <>
      <Text style={textStyle}>{before}</Text>
      <Text style={[textStyle, styles.raised]}>{raised}</Text>
      <Text style={textStyle}>{after}</Text>
    </>
  ) : (
    <>
      <Icon variant="materialIcons" src="done" color="darkText" style={styles.tick} />
      <Text style={textStyle}>{cta}</Text>
    </>
  );
  return (
    <TessarinTouchableOpacity
      onPress={onPress}
      accessibilityRole="checkbox"
      aria-checked={isDone}
      aria-busy={isMarking}
      aria-label={`${title}, ${isDone && isThirdTime ? before + raised + after : cta}`}
      style={[styles.cta, isDone && styles.doneCta]}
      testID={isDone ? 'habitCtaDone' : 'habitCta'}
    >
      {isMarking ? <Spinner color={isDone ? 'darkText' : 'textInverted'} /> : content}
    </TessarinTouchableOpacity>
  );
}

/**
 * Celebrates when a habit is done for the first time ever, or the third time in a week. The confetti is drawn next to
 * the row's own views, so that these keep their place and the focus.
 */
function Celebration({ title, stats }: { title: string; stats: HabitProgressStats }) {
  const occasion = stats.completedFirstTime
    ? 'firstTime'
    : stats.weekly.timesCompleted === ENOUGH_FOR_A_FIRE && 'thirdTime';
  useEffect(() => {
    if (occasion) announce(I18n.t(`Habits.spoken.${occasion}`, { habit: title }));
  }, [occasion, title]);
  if (!occasion) return null;
  return (
    <View style={styles.confetti} aria-hidden testID="confetti">
      <Animation text="🔥" numberOfElems={25} style={StyleSheet.absoluteFill} />
      <Animation text="💯" numberOfElems={20} style={StyleSheet.absoluteFill} />
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: { gap: baseMargin / 2, marginHorizontal: baseMargin, borderRadius: 12 },
  doneCard: { backgroundColor: Colors.contrastElementBg, boxShadow: 'none', elevation: 0, shadowOpacity: 0 },
  doneTitle: { color: Colors.textSecondary, textDecorationLine: 'line-through' },
  controls: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2 },
  cta: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: baseMargin / 2,
    borderRadius: Metrics.buttons.radius,
    backgroundColor: Colors.buttonPrimary,
  },
  doneCta: { backgroundColor: Colors.habitDoneAccent },
  ctaText: { ...Fonts.style.button, flexShrink: 1, color: Colors.textInverted, textAlign: 'center' },
  doneText: { color: Colors.darkText },
  tick: { marginRight: 4 },
  raised: {
    alignSelf: 'flex-start',
    fontSize: Fonts.size.caption,
    lineHeight: Fonts.size.caption,
    marginTop: baseMargin / 2,
  },
  icon: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  fire: { position: 'absolute', right: 2, bottom: 4, fontSize: Fonts.size.small },
  confetti: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
