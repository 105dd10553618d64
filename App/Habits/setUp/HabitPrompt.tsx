import { ScrollView, StyleSheet, View } from 'react-native';
import { List } from '../../Components/cards/List';
import { ListItem } from '../../Components/cards/ListItem';
import { Spinner } from '../../Components/motion/Spinner';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';
import type { HabitPromptOption } from '../state/records';
import { cutAroundRun } from '../today/markedRun';
import type { SubViewProps } from './HabitActionModal';
import { useHabitPrompt } from './useHabitPrompt';

/** The cues that the habit suggests, such as "After breakfast". Pressing the chosen one removes it. */
export function HabitPrompt({
  habit,
  selectedDay,
  processing,
  showGuidance,
  testID,
  goToHabitCustomPrompt,
}: SubViewProps) {
  const { submittingPromptId, updateHabitPrompt, removeHabitPrompt } = useHabitPrompt(habit, selectedDay);
  const { prompt, prompt_options: options = [] } = habit;
  const isSelected = ({ identifier }: HabitPromptOption) =>
    prompt?.type === 'built-in' && prompt.identifier === identifier;

  const isCustom = prompt?.type === 'custom';

  return (
    <ScrollView testID={testID} contentContainerStyle={styles.content}>
      {showGuidance && <PromptGuidance />}
      <List containerStyle={styles.card} testID="prompts">
        <Typography variant="bodySmallBold" align="center" style={styles.title}>
          {`${I18n.serverString(habit.title)}...`}
        </Typography>
        {options.map((option) => (
          <ListItem
            key={option.identifier}
            title={I18n.serverString(option.message)}
            TitleComponent={centred(I18n.serverString(option.message), isSelected(option))}
            selected={isSelected(option)}
            disabled={processing}
            hideIconComponent={option.identifier !== submittingPromptId}
            IconComponent={OptionSpinner}
            analyticsName={`${option.identifier}:${option.message.en}`}
            onPress={() => (isSelected(option) ? removeHabitPrompt : updateHabitPrompt)(option)}
            testID="promptOption"
          />
        ))}
        <ListItem
          title={I18n.t('Habits.updateOrRemovePrompt.otherPromptOption')}
          TitleComponent={centred(I18n.t('Habits.updateOrRemovePrompt.otherPromptOption'), isCustom)}
          selected={isCustom}
          disabled={processing}
          hideIconComponent
          bottomDivider={false}
          analyticsName="custom prompt options"
          onPress={goToHabitCustomPrompt}
          testID="promptOption"
        />
      </List>
    </ScrollView>
  );
}

const centred = (text: string, isSelected: boolean) => () => (
  <Typography align="center" color={isSelected ? 'darkText' : 'text'}>
    {text}
  </Typography>
);

const OptionSpinner = () => <Spinner size={20} testID="promptOptionLoading" />;

function PromptGuidance() {
  const [before, bold, after] = cutAroundRun(I18n.t('Habits.updateOrRemovePrompt.banner'));
  return (
    <View style={styles.guidance} testID="promptGuidance">
      <Icon variant="materialIcons" src="check-circle-outline" color="text" />
      <Typography style={styles.guidanceText}>
        {before}
        <Typography variant="bodyNormalBold">{bold}</Typography>
        {after}
      </Typography>
    </View>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  content: { gap: baseMargin, padding: baseMargin, paddingTop: 0, paddingBottom: baseMargin + bottomSpace },
  card: { borderRadius: 12, overflow: 'hidden', backgroundColor: Colors.elementsBg },
  title: { padding: baseMargin },
  guidance: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: baseMargin / 2,
    padding: baseMargin,
    borderRadius: 12,
    backgroundColor: Colors.bannerBg,
  },
  guidanceText: { flex: 1 },
});
