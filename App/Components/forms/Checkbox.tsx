import { useEffect, useRef } from 'react';
import { Animated, Pressable } from 'react-native';
import styled from 'styled-components/native';
import { Icon } from '../pictures/Icon';
import { Typography } from '../texts/Typography';

const GLYPHS: Record<string, string> = { checked: 'checkbox-marked', indeterminate: 'minus-box' };

const Checkbox__Container = styled.View`
  flex-direction: row;
  align-items: center;
  gap: ${({ theme }) => theme.metrics.baseMargin / 2}px;
  min-height: 44px;
`;

const Checkbox__Label = styled(Typography)`
  flex-shrink: 1;
`;

export type CheckboxProps = {
  /** Anything except "checked" and "indeterminate" shows an empty box. */
  status?: 'checked' | 'indeterminate' | 'unchecked' | null;
  disabled?: boolean;
  onPress?: () => void;
  testID?: string;
  label?: string;
  /** For a checkbox whose label is elsewhere. */
  'aria-label'?: string;
};

/** Shows the given state. A press only calls `onPress`, and the caller changes the state. */
export function Checkbox({ status, disabled, onPress, testID, label, 'aria-label': ariaLabel }: CheckboxProps) {
  const scale = useRef(new Animated.Value(1)).current;
  const drawnStatus = useRef(status);

  useEffect(() => {
    if (drawnStatus.current === status) return;
    drawnStatus.current = status;
    const [shrink, grow] = status === 'checked' ? [100, 100] : [0, 175];
    const bounce = Animated.sequence([
      Animated.timing(scale, { toValue: 0.85, duration: shrink, useNativeDriver: false }),
      Animated.timing(scale, { toValue: 1, duration: grow, useNativeDriver: false }),
    ]);
    bounce.start();
  }, [status, scale]);

  return (
    <Pressable
      onPress={() => onPress?.()}
      disabled={disabled}
      role="checkbox"
      aria-checked={status === 'checked'}
      aria-disabled={disabled}
      aria-label={ariaLabel || label}
      aria-live="polite"
      testID={testID}
    >
      <Checkbox__Container>
        <Animated.View style={{ transform: [{ scale }] }}>
          <Icon
            variant="material"
            size={24}
            src={GLYPHS[status ?? ''] ?? 'checkbox-blank-outline'}
            color={disabled ? 'disabled' : 'text'}
          />
        </Animated.View>
        {!!label && <Checkbox__Label variant="subheader">{label}</Checkbox__Label>}
      </Checkbox__Container>
    </Pressable>
  );
}

export default Checkbox;
