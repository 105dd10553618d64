import { useContext, useEffect, useId, useMemo, useRef } from 'react';
import { type ScrollView, StyleSheet, Text, View } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { ScrollRow } from '../../Components/layout/ScrollRow';
import { useOnLayout } from '../../Components/layout/useOnLayout';
import { ProgressBarCircle } from '../../Components/pictures/ProgressBarCircle';
import { DISPLAY_DATE, STORE_DATE } from '../../Core/dates';
import { WidgetOrderContext } from '../../Home/useWaitingForData';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { Colors, Fonts, Metrics } from '../../Themes';

type Props = {
  startDate: string;
  endDate: string;
  currentDay: string;
  selectedDay: string;
  onSelectedDayChange: (day: string) => void;
  /** The key is the day. */
  percentages: ReadonlyMap<string, number>;
  testID?: string;
};

/** All days from the week of the first date to that of the last. Weeks begin with Monday. */
function weeksBetween(startDate: string, endDate: string): string[][] {
  const monday = dayjs(startDate).startOf('isoWeek');
  const count = dayjs(endDate).endOf('isoWeek').diff(monday, 'week') + 1;
  const day = (index: number) => monday.add(index, 'day').format(STORE_DATE);
  return Array.from({ length: count }, (_, week) => Array.from({ length: 7 }, (_, index) => day(week * 7 + index)));
}

/** The weeks next to each other. On a narrow screen, one is visible at a time. */
export function CalendarWeekly({
  startDate,
  endDate,
  currentDay,
  selectedDay,
  onSelectedDayChange,
  percentages,
  testID = 'calendarWeekly',
}: Props) {
  const pages = useRef<ScrollView>(null);
  const [{ width }, onLayout] = useOnLayout();
  const weeks = useMemo(() => weeksBetween(startDate, endDate), [startDate, endDate]);
  const isWide = width >= Metrics.tabletView.min;
  const pageWidth = isWide ? width / weeks.length : width;
  const shown = weeks.findIndex((week) => week.includes(selectedDay));

  const widgetOrder = useContext(WidgetOrderContext);
  // biome-ignore lint/correctness/useExhaustiveDependencies: these changes can reset the scroll position
  useEffect(() => {
    pages.current?.scrollTo({ x: (shown < 0 ? 1 : shown) * pageWidth, animated: false });
  }, [shown, pageWidth, percentages, widgetOrder]);

  return (
    <View onLayout={onLayout} role="group" aria-label={I18n.t('Habits.spoken.strip')} testID={testID}>
      <ScrollRow ref={pages} pagingEnabled={!isWide}>
        {weeks.map((week) => (
          <View key={week[0]} style={[styles.week, { width: pageWidth }]}>
            {week.map((day) => (
              <DayItem
                key={day}
                day={day}
                currentDay={currentDay}
                isSelected={day === selectedDay}
                percentage={percentages.get(day)}
                onPress={onSelectedDayChange}
              />
            ))}
          </View>
        ))}
      </ScrollRow>
    </View>
  );
}

/** Days of this week have initials, earlier ones have numbers. */
const labelOf = (day: string, currentDay: string) =>
  dayjs(day).isBefore(dayjs(currentDay).startOf('isoWeek'))
    ? dayjs(day).format('D')
    : dayjs(day).format('dddd').charAt(0).toUpperCase();

type DayItemProps = {
  day: string;
  currentDay: string;
  isSelected: boolean;
  /** Undefined if the member had no habits. */
  percentage?: number;
  onPress: (day: string) => void;
  testID?: string;
};

function DayItem({ day, currentDay, isSelected, percentage = 0, onPress, testID = 'dayItem' }: DayItemProps) {
  const descriptionId = useId();
  const isAfter = day > currentDay;
  const description = isAfter ? '' : I18n.t('Habits.spoken.share', { percentage: Math.round(percentage) });
  // Phones support hints and selected buttons; browsers instead use a description by id and `aria-current`.
  const described: object = {
    accessibilityHint: description,
    accessibilityState: { selected: isSelected },
    'aria-describedby': descriptionId,
    'aria-current': isSelected || undefined,
  };
  return (
    <TessarinTouchableOpacity
      disabled={isAfter}
      onPress={() => onPress(day)}
      accessibilityRole="button"
      aria-label={dayjs(day).format(DISPLAY_DATE)}
      {...described}
      style={styles.day}
      testID={testID}
    >
      <ProgressBarCircle
        percentage={isAfter ? 0 : percentage}
        primaryColor={isAfter ? Colors.buttonSecondaryDisabled : undefined}
        primaryOpacity={isAfter ? 0.5 : undefined}
        text={labelOf(day, currentDay)}
        textColor={isAfter ? Colors.buttonSecondaryDisabled : undefined}
        textFontSize={Fonts.size.regular}
        textStyles={day === currentDay ? styles.today : day < currentDay && styles.past}
      />
      <View style={[styles.dot, !isSelected && styles.hidden]} testID={isSelected ? `${testID}Dot` : undefined} />
      <Text id={descriptionId} style={styles.unseen}>
        {description}
      </Text>
    </TessarinTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  // The padding leaves space for the focus ring.
  week: { flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: 4 },
  day: { alignItems: 'center', gap: 6 },
  today: Fonts.style.button,
  past: Fonts.style.subheader,
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: Colors.text },
  hidden: { opacity: 0 },
  unseen: { display: 'none' },
});
