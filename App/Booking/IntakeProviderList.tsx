import { StyleSheet, View } from 'react-native';
import { _Analytics } from '../Core/analytics';
import type { Choice } from '../Messaging/posts/classify';
import { Metrics } from '../Themes';
import { ProviderList } from './ProviderList';

type IntakeProviderListProps = { choices?: readonly Choice[]; sendAnswer: (choice: Choice) => void };

/** The form for a question that offers practitioners. */
export function IntakeProviderList({ choices = [], sendAnswer }: IntakeProviderListProps) {
  const answerAs = (button_value: string) => (choice: Choice) => {
    _Analytics.trackEvent('button_click', { button_value });
    sendAnswer(choice);
  };
  return (
    <View style={styles.container}>
      <ProviderList
        data={choices}
        onPress={answerAs('Provider choice selected')}
        onPressMoreOptions={answerAs('Provider choice - more options selected')}
      />
    </View>
  );
}

export default IntakeProviderList;

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  container: { paddingTop: baseMargin, paddingBottom: bottomSpace || baseMargin, paddingHorizontal: baseMargin * 2 },
});
