import { Switch } from 'react-native';
import { useTheme } from 'styled-components/native';
import type { ToggleSwitchProps } from './ToggleSwitch.types';

export function ToggleSwitch({ checked, onValueChange, disabled, label = 'Toggle Switch', testID }: ToggleSwitchProps) {
  const { accent, elementsBg, switchTrackColor } = useTheme().colors;
  return (
    <Switch
      value={checked}
      onValueChange={onValueChange}
      disabled={disabled}
      trackColor={{ true: accent, false: switchTrackColor }}
      thumbColor={elementsBg}
      ios_backgroundColor={switchTrackColor}
      accessibilityLabel={label}
      testID={testID}
    />
  );
}

export default ToggleSwitch;
