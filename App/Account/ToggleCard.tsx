import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { raised } from '../Components/cards/raised';
import { ToggleSwitch } from '../Components/forms/ToggleSwitch';
import { Spinner } from '../Components/motion/Spinner';
import { Typography } from '../Components/texts/Typography';
import { Colors, Metrics } from '../Themes';

type Props = {
  title: string;
  description?: ReactNode;
  label: string;
  disabled?: boolean;
  isLoading?: boolean;
  isToggled?: boolean;
  onToggleChange?: () => void;
  testID?: string;
};

/** In browsers, pressing the switch also presses the card, which would undo the change. */
const ownPress: object = process.env.EXPO_OS === 'web' ? { onClick: (event: Event) => event.stopPropagation() } : {};

/**
 * A setting and its explanation. Pressing anywhere on the card switches it, but keyboards and screen readers only see
 * the switch.
 */
export function ToggleCard({
  title,
  description,
  label,
  disabled = false,
  isLoading = false,
  isToggled = false,
  onToggleChange,
  testID = 'TOGGLE_CARD',
}: Props) {
  return (
    <Pressable
      style={styles.card}
      disabled={disabled || isLoading}
      onPress={onToggleChange}
      accessible={false}
      focusable={false}
      testID={testID}
    >
      <View style={styles.texts}>
        <Typography variant="h3" testID="TOGGLE_CARD_TITLE">
          {title}
        </Typography>
        <Typography variant="bodySmall" color="dim">
          {description}
        </Typography>
      </View>
      {isLoading ? (
        <Spinner size="small" color="text" testID="TOGGLE_LOADING" />
      ) : (
        <View style={styles.row}>
          <Typography variant="subheader" style={styles.label}>
            {label}
          </Typography>
          <View {...ownPress}>
            <ToggleSwitch
              checked={isToggled}
              onValueChange={onToggleChange}
              disabled={disabled}
              label={title}
              testID={`${testID}_TOGGLE_SWITCH`}
            />
          </View>
        </View>
      )}
    </Pressable>
  );
}

export default ToggleCard;

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: {
    ...raised,
    marginTop: baseMargin * 1.75,
    padding: baseMargin * 1.5,
    gap: baseMargin * 1.5,
    borderRadius: 20,
    backgroundColor: Colors.elementsBg,
  },
  texts: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { flexShrink: 1 },
});
