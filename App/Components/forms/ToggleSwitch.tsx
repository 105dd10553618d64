import { Switch } from 'react-native';
import { useTheme } from 'styled-components/native';
import type { ToggleSwitchProps } from './ToggleSwitch.types';

export function ToggleSwitch({ checked, onValueChange, disabled, label = 'Toggle Switch', testID }: ToggleSwitchProps) {
  const { accent, elementsBg, switchTrackColor, white } = useTheme().colors;
  return (
    <Switch
      value={checked}
      onValueChange={onValueChange}
      disabled={disabled}
      trackColor={{ true: accent, false: switchTrackColor }}
      // While it is off, the colour of the card would look like a hole in the track in dark mode.
      thumbColor={checked ? elementsBg : white}
      ios_backgroundColor={switchTrackColor}
      accessibilityLabel={label}
      testID={testID}
    />
  );
}

export default ToggleSwitch;
