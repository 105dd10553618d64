import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon } from '../../Components/pictures/Icon';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes/colors';
import { SendIcon } from './SendIcon';

/** Marks the edge of a white card on white. A shadow would be painted again at each key press. */
export const composerEdge = { borderWidth: 1, borderColor: 'rgba(128, 128, 128, 0.4)' };

type Props = { children: ReactNode; onCancel: () => void; onSubmit: () => void };

/** Takes the place of the text field while something else, such as a file, is waiting to be sent. */
export const ComposerCard = ({ children, onCancel, onSubmit }: Props) => (
  <View style={styles.row}>
    <View style={styles.card}>
      <View style={styles.content}>{children}</View>
      <TouchableOpacity
        onPress={onCancel}
        accessibilityRole="button"
        aria-label={I18n.t('AccessibilityIcons.chat.remove')}
        style={styles.button}
        testID="CLOSE_BTN"
      >
        <Icon variant="material" src="close" size={20} color="text" />
      </TouchableOpacity>
    </View>
    <TouchableOpacity
      onPress={onSubmit}
      accessibilityRole="button"
      aria-label={I18n.t('AccessibilityIcons.chat.send')}
      style={styles.button}
      testID="SUBMIT_BTN"
    >
      <SendIcon />
    </TouchableOpacity>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  card: {
    ...composerEdge,
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    paddingLeft: 16,
    borderRadius: 25,
    backgroundColor: Colors.elementsBg,
  },
  content: { flexShrink: 1, maxWidth: 225, paddingVertical: 8 },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
