import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton, TertiaryButton } from '../../Components/buttons/Buttons';
import { FormTextInput } from '../../Components/forms/FormTextInput';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Metrics } from '../../Themes';
import type { SubViewProps } from './HabitActionModal';
import { useHabitPrompt } from './useHabitPrompt';

type Props = SubViewProps & { maxCustomMessageLength?: number };

/** A cue in the member's own words. Saving an empty text removes the cue. */
export function HabitCustomPrompt({
  habit,
  selectedDay,
  processing,
  maxCustomMessageLength = 30,
  testID,
  goToHabitPrompt,
}: Props) {
  const { updateHabitPrompt, removeHabitPrompt } = useHabitPrompt(habit, selectedDay);
  const held = habit.prompt?.custom_message ?? '';
  const [text, setText] = useState(held);
  const save = () => {
    if (!text && habit.prompt) removeHabitPrompt(habit.prompt);
    else updateHabitPrompt({ custom_message: text });
  };
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form} testID={testID}>
      <View style={styles.field}>
        <FormTextInput
          value={text}
          onChangeText={setText}
          maxLength={maxCustomMessageLength}
          placeholder={I18n.t('Habits.updateCustomPrompt.customMessageInputPlaceholder')}
          disabled={processing}
          autoFocus
          testID="HABIT_TEXT_INPUT"
        />
      </View>
      <Typography variant="bodySmall" align="right" style={styles.counter}>
        {`${text.length}/${maxCustomMessageLength}`}
      </Typography>
      <PrimaryButton
        title={I18n.t('Habits.updateCustomPrompt.save')}
        onPress={save}
        disabled={processing || text === held}
        showActivityIndicator={processing}
      />
      <TertiaryButton
        title={I18n.t('Habits.updateCustomPrompt.viewOptions')}
        onPress={goToHabitPrompt}
        disabled={processing}
      />
    </ScrollView>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  // The padding leaves space for the focus ring.
  form: { paddingTop: 4, paddingBottom: bottomSpace },
  field: { marginHorizontal: baseMargin },
  counter: { marginHorizontal: baseMargin },
});
