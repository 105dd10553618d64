import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { Card } from '../Components/cards/Card';
import { ListItem } from '../Components/cards/ListItem';
import { NetworkWrapper } from '../Components/layout/NetworkWrapper';
import { Icon } from '../Components/pictures/Icon';
import { Typography } from '../Components/texts/Typography';
import { BottomSheetModal } from '../Components/windows/BottomSheetModal';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import { device } from '../Platform/device';
import { Colors, Images, Metrics } from '../Themes';
import type { HabitTopic } from './state/records';
import { useAfterClosing } from './useAfterClosing';

export const Header = ({ onAddHabitPress }: { onAddHabitPress: () => void }) => (
  <View style={styles.header}>
    <Typography variant="h3" style={styles.title}>
      {I18n.t('Habits.title')}
    </Typography>
    <TessarinTouchableOpacity onPress={onAddHabitPress} accessibilityRole="button" style={styles.add} testID="addCta">
      <Icon variant="material" src="plus-thick" size={14} color="accent" />
      <Typography variant="bodyNormalBold">{I18n.t('Habits.add')}</Typography>
    </TessarinTouchableOpacity>
  </View>
);

type NoHabitsCardProps = { isToday: boolean; onAddHabitPress: () => void };

/** Shown on a day without habits. Only today's offers to add one, as habits can't begin in the past. */
export const NoHabitsCard = ({ isToday, onAddHabitPress }: NoHabitsCardProps) =>
  isToday ? (
    <View style={[styles.empty, styles.invitation]} testID="noHabitsCard">
      <Typography align="center">{I18n.t('Habits.noHabits.copy')}</Typography>
      <Button
        variant="oomph"
        title={I18n.t('Habits.noHabits.cta')}
        analyticsName="noHabits.add"
        onPress={onAddHabitPress}
      />
    </View>
  ) : (
    <Card style={styles.empty} testID="noHabitsCard">
      <Typography variant="h4" align="center">
        {I18n.t('Habits.noHabits.pastDayTitle')}
      </Typography>
      <Typography align="center">{I18n.t('Habits.noHabits.pastDayCopy')}</Typography>
    </Card>
  );

type HabitDrawerProps = {
  isVisible: boolean;
  onClose: () => void;
  /** Shown until a topic is opened. */
  title?: string;
  habitTopics: HabitTopic[];
  loading?: boolean;
  error?: boolean;
  refresh: () => void;
};

const HABIT_PAGE_MILLISECONDS = 500;

/** A sheet with habits to choose from, by topic. */
export function HabitDrawer({ isVisible, onClose, title, habitTopics, loading, error, refresh }: HabitDrawerProps) {
  const afterClosing = useAfterClosing();
  const [topicId, setTopicId] = useState<string>();
  const topic = habitTopics.find(({ identifier }) => identifier === topicId);
  useEffect(() => {
    if (isVisible) setTopicId(undefined);
  }, [isVisible]);

  const openHabit = (id: string) => {
    onClose();
    afterClosing(HABIT_PAGE_MILLISECONDS, () => navigate('habitDetailScreen', { id }));
  };
  const rows: { identifier: string; title: HabitTopic['title'] }[] = topicId ? (topic?.habits ?? []) : habitTopics;
  return (
    <BottomSheetModal
      isVisible={isVisible}
      onClose={onClose}
      title={topicId ? I18n.serverString(topic?.title) : title}
      style={device.platform !== 'web' && styles.drawer}
      testID="habitRecommendationDrawer"
    >
      <NetworkWrapper loading={loading} error={error} refresh={refresh}>
        {topicId && <Typography style={styles.subtitle}>{I18n.t('Habits.habitDrawer.subtitle')}</Typography>}
        <ScrollView style={styles.rows}>
          {rows.map((row) => (
            <ListItem
              key={row.identifier}
              title={I18n.serverString(row.title)}
              onPress={() => (topicId ? openHabit : setTopicId)(row.identifier)}
              testID="habitTopic"
            />
          ))}
        </ScrollView>
        {topicId && (
          <TessarinTouchableOpacity
            onPress={() => setTopicId(undefined)}
            analyticsName="Back"
            accessibilityRole="button"
            style={styles.back}
            testID="backBtn"
          >
            <Image source={Images.backIcon} tintColor={Colors.text} style={styles.backIcon} />
            <Typography>{I18n.t('AccessibilityIcons.back')}</Typography>
          </TessarinTouchableOpacity>
        )}
      </NetworkWrapper>
    </BottomSheetModal>
  );
}

const { baseMargin, bottomSpace, screenHeight, icons } = Metrics;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: baseMargin,
  },
  // With large fonts the title wraps, and the button keeps its space.
  title: { flexShrink: 1 },
  add: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: 4 },
  empty: { alignItems: 'center', gap: baseMargin, marginHorizontal: baseMargin, borderRadius: 12 },
  drawer: { minHeight: screenHeight * 0.6, maxHeight: screenHeight * 0.9 },
  subtitle: { marginHorizontal: baseMargin * 1.5, marginBottom: baseMargin },
  rows: { flexShrink: 1 },
  back: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 44,
    margin: baseMargin,
    marginBottom: baseMargin + bottomSpace,
  },
  backIcon: { width: icons.small, height: icons.small, resizeMode: 'contain' },
  invitation: { padding: baseMargin, borderWidth: 1, borderStyle: 'dashed', borderColor: Colors.textSecondary },
});
