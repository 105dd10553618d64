import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { SearchCard } from '../../Components/cards/SearchCard';
import type { AnswerFormProps, IntakeChoice } from '../prompt';
import { GroupedChoicePicker } from './GroupedChoicePicker';
import { useChoiceSearch } from './useChoiceSearch';

type Props = AnswerFormProps<[choice: IntakeChoice]> & { style?: StyleProp<ViewStyle> };

const FIRST = [0];
const NONE: readonly number[] = [];

/** A long list of choices, which a few letters make short. One press answers. */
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

// In browsers it stands below the question, which must be read whole.
const styles = StyleSheet.create({ card: { flexShrink: 1000, minHeight: '50%' } });
