import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { SearchCard } from '../../Components/cards/SearchCard';
import type { AnswerFormProps, IntakeChoice } from '../prompt';
import { GroupedChoicePicker } from './GroupedChoicePicker';
import { useChoiceSearch } from './useChoiceSearch';

type Props = AnswerFormProps<[choice: IntakeChoice]> & { style?: StyleProp<ViewStyle> };

const FIRST = [0];
const NONE: readonly number[] = [];

/** A long list of choices, which typing a few letters shortens. One press sends the answer. */
export function IntakeSearchChoice({ title, placeholder_text, style, disabled, sendAnswer, ...prompt }: Props) {
  const [text, setText] = useState('');
  const { groups, search, running } = useChoiceSearch(prompt);
  useEffect(() => search(text.trim()), [text, search]);

  return (
    <SearchCard
      title={title}
      style={[styles.card, style]}
      placeholder={placeholder_text}
      searchTerm={text}
      onTextChange={setText}
      onClearSearchButtonPress={() => setText('')}
      disabled={disabled}
      running={running}
      content={
        <GroupedChoicePicker
          groups={groups}
          expandGroupIndeciesOnUpdate={text.trim() ? FIRST : NONE}
          disabled={disabled}
          onChoicePress={sendAnswer}
        />
      }
    />
  );
}

// In browsers, the card is below the question and must leave room for its whole text.
const styles = StyleSheet.create({ card: { flexShrink: 1000, minHeight: '50%' } });
