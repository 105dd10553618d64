import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Spinner } from '../../Components/motion/Spinner';
import { Icon } from '../../Components/pictures/Icon';
import { LiveView } from '../../Components/texts/LiveView';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { Fonts, Metrics } from '../../Themes';
import { CMSContentList } from '../../Wellness/CMSContentList';
import { entryOf, selectHabits } from '../state/habits';

type Props = { habitId: string; title: string; isOpen: boolean; onToggle: () => void };

/** Articles, videos and audios about a habit, which the member can show and hide. */
export function Cupboard({ habitId, title, isOpen, onToggle }: Props) {
  const label = I18n.t(`Habits.habit.${isOpen ? 'openCupboard' : 'closedCupboard'}`);
  return (
    <>
      <TouchableOpacity
        onPress={onToggle}
        accessibilityRole="button"
        aria-label={`${label}, ${title}`}
        aria-expanded={isOpen}
        style={styles.cta}
        testID="habitCupboardCta"
      >
        <Icon variant="materialIcons" src={isOpen ? 'expand-less' : 'expand-more'} color="text" />
        <Typography style={styles.label}>{label}</Typography>
      </TouchableOpacity>
      {isOpen && <Shelf habitId={habitId} />}
    </>
  );
}

function Shelf({ habitId }: { habitId: string }) {
  const content = useAppSelector((state) => entryOf(selectHabits(state).habitContent, habitId));
  const items = content?.data?.relatedContent ?? [];
  const isLoading = content?.loading ?? false;
  const hasFailed = !isLoading && (content?.retry || items.length === 0);
  return (
    <LiveView style={styles.shelf} spoken={hasFailed && I18n.t('Habits.habit.cupboardError')} testID="habitCupboard">
      {isLoading && <Spinner testID="loadingContent" />}
      {!isLoading && !hasFailed && <CMSContentList data={items} />}
      {hasFailed && (
        <View style={styles.error} testID="retryContent">
          <Icon variant="materialIcons" src="error-outline" color="text" />
          <Typography variant="bodySmall" style={styles.errorText}>
            {I18n.t('Habits.habit.cupboardError')}
          </Typography>
        </View>
      )}
    </LiveView>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  cta: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    minHeight: 44,
    gap: 4,
    marginBottom: -baseMargin / 2,
  },
  label: { ...Fonts.style.bodySmall, textDecorationLine: 'underline' },
  // Cancels the card's padding, so that the row is as wide as the card.
  shelf: { marginHorizontal: -baseMargin, minHeight: 44, justifyContent: 'center' },
  error: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2, paddingHorizontal: baseMargin },
  errorText: { flexShrink: 1 },
});
