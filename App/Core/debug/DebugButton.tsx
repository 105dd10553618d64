import { type StyleProp, StyleSheet, Text, TouchableOpacity, type ViewStyle } from 'react-native';

type Props = { onPress: () => void; style?: StyleProp<ViewStyle>; inline?: boolean };

export function DebugButton({ onPress, style, inline = false }: Props) {
  return (
    <TouchableOpacity
      testID="SPIDER"
      accessibilityRole="button"
      accessibilityLabel="Debug tools"
      onPress={onPress}
      style={[style, styles.button, inline ? styles.inline : styles.floating]}
    >
      <Text>🕷</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center' },
  floating: { position: 'absolute', right: -1, bottom: 2 },
  inline: { position: 'relative', right: 0, bottom: 0 },
});
