import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { corners } from '../../Components/cards/corners';
import { raised } from '../../Components/cards/raised';
import { Glyph } from '../../Components/pictures/Glyph';
import { I18n } from '../../I18n/I18n';
import { trackPress } from '../../Messaging/trackPress';
import { Colors, Fonts, Metrics } from '../../Themes';
import type { AnswerFormProps, IntakeChoice } from '../prompt';

/** The selection after a press on a choice. Choices are identified by index, because two of them may be identical. */
export function pressed(selected: readonly number[], index: number, choices: readonly IntakeChoice[], most: number) {
  const sameGroup = selected.filter((other) => choices[other]?.group_id === choices[index]?.group_id);
  if (sameGroup.includes(index)) return sameGroup.filter((other) => other !== index);
  return sameGroup.length < most ? [...sameGroup, index] : sameGroup;
}

/** Several choices that the member ticks and then sends together. */
export function IntakeMultiChoice({
  choices = [],
  minimum_selection = 0,
  maximum_selection,
  disabled,
  sendAnswer,
}: AnswerFormProps<[choices: IntakeChoice[]]>) {
  const [ticked, setTicked] = useState<readonly number[]>([]);
  // The care team may have edited the question in the meantime, and removed choices.
  const selected = ticked.filter((index) => index < choices.length);
  const most = maximum_selection || Infinity;

  return (
    <View style={styles.form}>
      <View style={styles.choices}>
        {choices.map(({ display }, index) => {
          const isSelected = selected.includes(index);
          const isOneTooMany = !isSelected && selected.length === most;
          const press = () => {
            trackPress('Choice pressed');
            setTicked(pressed(selected, index, choices, most));
          };
          return (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: two choices may be alike
              key={index}
              onPress={press}
              disabled={isOneTooMany}
              role="checkbox"
              aria-checked={isSelected}
              style={[
                styles.choice,
                corners(index, choices.length, Metrics.radius.medium),
                isSelected && styles.ticked,
              ]}
            >
              <Glyph
                name={isSelected ? 'check-box' : 'check-box-outline-blank'}
                size={Fonts.size.large}
                color={isSelected ? Colors.text : Colors.deactivatedElementBg}
              />
              <Text style={[styles.text, isOneTooMany && styles.tooMany]}>{display}</Text>
            </Pressable>
          );
        })}
      </View>
      <PrimaryButton
        title={I18n.t('IntakeComponent.next')}
        analyticsName="IntakeComponent.multichoice.next"
        disabled={disabled || selected.length < minimum_selection}
        onPress={() => sendAnswer(selected.flatMap((index) => choices[index] ?? []))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: {
    paddingTop: Metrics.baseMargin + 2,
    paddingHorizontal: 2 * Metrics.baseMargin,
    paddingBottom: Metrics.bottomSpace || Metrics.baseMargin,
  },
  choices: {
    ...raised,
    gap: 1,
    minWidth: 240,
    borderRadius: Metrics.radius.medium,
    backgroundColor: Colors.elementsBorder,
  },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.baseMargin / 2,
    minHeight: 48,
    paddingVertical: 0.75 * Metrics.baseMargin,
    paddingHorizontal: Metrics.baseMargin,
    backgroundColor: Colors.elementsBg,
  },
  ticked: { backgroundColor: Colors.multiSelectMsgBg },
  text: { ...Fonts.style.subheader, flexShrink: 1, color: Colors.text },
  tooMany: { color: Colors.deactivatedElementText },
});
