import type { CSSProperties } from 'react';
import { Switch } from 'react-native';
import { useTheme } from 'styled-components/native';
import type { ToggleSwitchProps } from './ToggleSwitch.types';

/** React Native's switch is too small to tap, so a larger label around it also reacts to taps. */
const aroundIt: CSSProperties = {
  display: 'inline-flex',
  alignItems: 'center',
  minHeight: 44,
  // Keeps the switch's colours in high-contrast modes, because they show whether it is on.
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
  // This prop exists only in browsers.
  const whenOn = { activeThumbColor: elementsBg };
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the switch draws one
    <label style={aroundIt}>
      <Switch
        value={checked}
        onValueChange={onValueChange}
        disabled={disabled}
        trackColor={{ true: accent, false: switchTrackColor }}
        // Not `elementsBg`, which is the colour of the card in dark mode: the knob would look like a hole in the track.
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
