import { View, type ViewProps } from 'react-native';
import { SingleAnimation } from './SingleAnimation';
import { useReducedMotion } from './useReducedMotion';

type AnimationProps = ViewProps & {
  /** The emoji. */
  text: string;
  numberOfElems: number;
  disabled?: boolean;
};

/**
 * A burst of emojis to celebrate a success. It plays when it first appears, and again whenever `disabled` becomes
 * false.
 */
export function Animation({ text, numberOfElems, disabled = false, children, ...props }: AnimationProps) {
  const isMotionReduced = useReducedMotion();
  return (
    <View {...props}>
      {children}
      {Array.from({ length: numberOfElems }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the particles are all alike
        <SingleAnimation key={index} text={text} disabled={disabled || isMotionReduced} />
      ))}
    </View>
  );
}

export default Animation;
