import type { CSSProperties } from 'react';
import { Switch } from 'react-native';
import { useTheme } from 'styled-components/native';
import type { ToggleSwitchProps } from './ToggleSwitch.types';

/** The toolkit's switch is too small for a finger; a label around it takes presses for it. */
const aroundIt: CSSProperties = {
  display: 'inline-flex',
  alignItems: 'center',
  minHeight: 44,
  // Its backgrounds tell whether it is on.
  forcedColorAdjust: 'none',
};

export function ToggleSwitch({
  checked = false,
  onValueChange,
  disabled,
  label = 'Toggle Switch',
  testID,
}: ToggleSwitchProps) {
  const { accent, elementsBg, switchTrackColor, white } = useTheme().colors;
  // Only the toolkit's switch for browsers has this property.
  const whenOn = { activeThumbColor: elementsBg };
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the switch draws one
    <label style={aroundIt}>
      <Switch
        value={checked}
        onValueChange={onValueChange}
        disabled={disabled}
        trackColor={{ true: accent, false: switchTrackColor }}
        // In the dark, `elementsBg` is the colour of the card, and the knob would look like a hole in the track.
        thumbColor={white}
        style={{ opacity: disabled ? 0.4 : 1 }}
        aria-label={label}
        testID={testID}
        {...whenOn}
      />
    </label>
  );
}

export default ToggleSwitch;
