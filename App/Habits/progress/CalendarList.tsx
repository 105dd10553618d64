import { useMemo, useRef } from 'react';
import { FlatList, type ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { unseenEdge } from '../../Components/pictures/unseenEdge';
import { Typography } from '../../Components/texts/Typography';
import { DISPLAY_DATE } from '../../Core/dates';
import { today } from '../../Core/today';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { Colors, Fonts, Metrics } from '../../Themes';
import { getWeeks } from './weeks';

export const ROW_HEIGHT = 64;
const DAY_SIZE = 32;
const ENOUGH_FOR_A_FIRE = 3;

const WEEKS_ON_A_PHONE = 13;

const rowLayout = (_: unknown, index: number) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index });

type Props = {
  startDay: string;
  endDay?: string;
  activeDates?: ReadonlySet<string>;
  style?: StyleProp<ViewStyle>;
};

/** A list of weeks up to the end of this month, opened at the end. */
export function CalendarList({ startDay, endDay = today(), activeDates = new Set(), style }: Props) {
  const weeks = useMemo(() => getWeeks(startDay, endDay), [startDay, endDay]);
  const list = useRef<FlatList>(null);
  // `scrollToEnd` of the list itself ignores the padding.
  const scrollToEnd = () => (list.current?.getNativeScrollRef() as ScrollView | null)?.scrollToEnd({ animated: false });
  return (
    <FlatList
      ref={list}
      style={style}
      contentContainerStyle={styles.weeks}
      data={weeks}
      extraData={activeDates}
      keyExtractor={(days) => days[0] ?? ''}
      getItemLayout={rowLayout}
      // In a longer list, nobody sees the first weeks, because it scrolls to the end at once. Don't skip them with
      // `initialScrollIndex`: browsers would then draw nothing when the member scrolls back to them.
      initialNumToRender={weeks.length > WEEKS_ON_A_PHONE ? 1 : WEEKS_ON_A_PHONE}
      windowSize={5}
      onContentSizeChange={scrollToEnd}
      renderItem={({ item, index }) => (
        <Week days={item} isFirst={index === 0} isLast={index === weeks.length - 1} activeDates={activeDates} />
      )}
    />
  );
}

type WeekProps = { days: string[]; isFirst: boolean; isLast: boolean; activeDates: ReadonlySet<string> };

function Week({ days, isFirst, isLast, activeDates }: WeekProps) {
  const now = today();
  const [monday = now] = days;
  const sunday = days.at(-1) ?? now;
  const isDone = (day: string) => day <= now && activeDates.has(day);
  const count = days.filter(isDone).length;
  const isThisWeek = monday <= now && now <= sunday;
  const spoken = I18n.t(`Habits.spoken.${isThisWeek ? 'timesThisWeek' : 'timesInWeek'}`, {
    count,
    day: dayjs(monday).format(DISPLAY_DATE),
  });
  return (
    <View style={styles.row}>
      <View style={styles.days}>
        {days.map((day) => {
          // Days of the months before the first and after the last are left empty.
          const isForeign = (isFirst && !isSameMonth(day, sunday)) || (isLast && !isSameMonth(day, monday));
          return isForeign ? (
            <View key={day} style={styles.day} />
          ) : (
            <Day key={day} day={day} now={now} isDone={isDone(day)} />
          );
        })}
      </View>
      <View style={styles.count} role="img" aria-label={spoken} accessible>
        {count >= ENOUGH_FOR_A_FIRE ? (
          <>
            <Text>🔥</Text>
            <Typography>3+</Typography>
          </>
        ) : (
          <Typography>{count}</Typography>
        )}
      </View>
    </View>
  );
}

/** Larger numbers would touch each other. */
const GROWTH = 1.3;

const isSameMonth = (one: string, other: string) => one.slice(0, 7) === other.slice(0, 7);

function Day({ day, now, isDone }: { day: string; now: string; isDone: boolean }) {
  const date = dayjs(day);
  const state = day > now ? 'toCome' : isDone ? 'done' : 'notDone';
  return (
    <View
      style={styles.day}
      role="img"
      aria-label={I18n.t(`Habits.spoken.${state}`, { day: date.format(DISPLAY_DATE) })}
      accessible
    >
      {date.date() === 1 && (
        <Text maxFontSizeMultiplier={GROWTH} style={styles.month} testID={`month-${date.format('MM-YYYY')}`}>
          {date.format('MMM')}
        </Text>
      )}
      <View style={[styles.circle, isDone && styles.done]}>
        <Text
          maxFontSizeMultiplier={GROWTH}
          style={[styles.number, isDone && styles.doneNumber, day > now && styles.toCome]}
        >
          {date.date()}
        </Text>
      </View>
      {day === now && <View style={styles.todayMark} testID="todayMark" />}
    </View>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  weeks: { paddingTop: baseMargin * 1.5, paddingBottom: baseMargin * 1.5 + bottomSpace },
  row: { flexDirection: 'row', height: ROW_HEIGHT },
  days: { width: '82%', flexDirection: 'row', borderRightWidth: 1, borderColor: Colors.elementsBorder },
  day: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  circle: {
    width: DAY_SIZE,
    height: DAY_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DAY_SIZE / 2,
  },
  done: { ...unseenEdge, backgroundColor: Colors.habitDoneAccent },
  number: { ...Fonts.style.subheader, color: Colors.text },
  doneNumber: { color: Colors.darkText },
  toCome: { color: Colors.deactivatedElementBg },
  month: { ...Fonts.style.captionBold, position: 'absolute', top: 0, color: Colors.text, textTransform: 'uppercase' },
  todayMark: { position: 'absolute', bottom: 8, width: 4, height: 4, borderRadius: 2, backgroundColor: Colors.text },
  count: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
