import { useLayoutEffect, useMemo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import styled, { useTheme } from 'styled-components/native';
import { useNativeDriver } from '../../Components/motion/nativeDriver';
import { useReducedMotion } from '../../Components/motion/useReducedMotion';
import { Typography } from '../../Components/texts/Typography';
import { Images } from '../../Themes/images';
import { MessageContainer } from './TextMessage';

const STAGGER_MILLISECONDS = 200;

type Dot = { opacity: Animated.Value; scale: Animated.Value };

const to = ({ opacity, scale }: Dot, value: number, size: number) =>
  Animated.parallel([
    Animated.timing(opacity, { toValue: value, useNativeDriver }),
    Animated.timing(scale, { toValue: size, useNativeDriver }),
  ]);

/** Three dots that light up one after the other. */
export function Typing() {
  const { dim } = useTheme().colors;
  const isStill = useReducedMotion();
  const dots = useMemo(
    (): Dot[] => [0, 1, 2].map(() => ({ opacity: new Animated.Value(0), scale: new Animated.Value(1) })),
    [],
  );

  // A layout effect, because only those end when another screen covers this one.
  useLayoutEffect(() => {
    if (isStill) {
      for (const { opacity } of dots) opacity.setValue(1);
      return;
    }
    const pulses = dots.map((dot) => Animated.sequence([to(dot, 1, 1), to(dot, 0.3, 0.7)]));
    const wave = Animated.loop(Animated.stagger(STAGGER_MILLISECONDS, pulses), { resetBeforeIteration: false });
    wave.start();
    return () => wave.stop();
  }, [dots, isStill]);

  return (
    <Typing__Dots>
      {dots.map(({ opacity, scale }, index) => (
        <Animated.View
          // biome-ignore lint/suspicious/noArrayIndexKey: there are always three
          key={index}
          style={[styles.dot, { backgroundColor: dim, opacity, transform: [{ scale }] }]}
        />
      ))}
    </Typing__Dots>
  );
}

type Props = { avatarSource?: string | null; assigneName?: string | null };

/** Shows that a practitioner is typing. */
export function TypingIndicator({ avatarSource, assigneName }: Props) {
  return (
    <TypingIndicator__TypingContainer>
      <TypingIndicator__Avatar source={avatarSource ? { uri: avatarSource } : Images.logoNurse} />
      <TypingIndicator__ContentContainer>
        <Typography variant="caption" color="dim">
          {assigneName}
        </Typography>
        <MessageContainer>
          <Typing />
        </MessageContainer>
      </TypingIndicator__ContentContainer>
    </TypingIndicator__TypingContainer>
  );
}

const Typing__Dots = styled.View`
  flex-direction: row;
  gap: 4px;
`;

const TypingIndicator__TypingContainer = styled.View`
  flex-direction: row;
  align-items: flex-end;
  gap: 8px;
  padding-top: 8px;
`;

const TypingIndicator__Avatar = styled.Image`
  width: 40px;
  height: 40px;
  border-radius: 20px;
`;

const TypingIndicator__ContentContainer = styled.View`
  gap: 8px;
`;

const styles = StyleSheet.create({ dot: { width: 10, height: 10, borderRadius: 10 } });
