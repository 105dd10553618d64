import { type ReactNode, useId } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Colors, Fonts } from '../../Themes';
import { Circle, LinearGradient, Path, Stop, Svg } from './Svg';

export type ProgressBarCircleProps = {
  /** Values above 100 are shown as 100. */
  percentage?: number;
  /** Measured to the middle of the line. */
  radius?: number;
  strokeWidth?: number;
  /** The colour of the empty part. */
  primaryColor?: ColorValue;
  primaryOpacity?: number;
  /** The colour of the filled part. */
  secondaryColor?: ColorValue;
  secondaryOpacity?: number;
  text?: string;
  textColor?: ColorValue;
  textFontSize?: number;
  textStyles?: StyleProp<TextStyle>;
  /** Fades a full ring towards its start. */
  gradientWhenFull?: boolean;
  testID?: string;
  /** Shown in the centre. */
  children?: ReactNode;
};

/** A ring that fills clockwise from the top. */
export function ProgressBarCircle({
  percentage = 0,
  radius = 16.5,
  strokeWidth = 3,
  primaryColor = Colors.buttonLinen,
  primaryOpacity = 1,
  secondaryColor = Colors.habitDoneAccent,
  secondaryOpacity = 1,
  text,
  textColor = Colors.text,
  textFontSize = radius / 2,
  textStyles,
  gradientWhenFull = false,
  testID = 'progressBar',
  children,
}: ProgressBarCircleProps) {
  const gradientId = useId();
  const centre = radius + strokeWidth;
  const size = 2 * centre;
  const [top, bottom] = [centre - radius, centre + radius];
  const length = 2 * Math.PI * radius;
  const share = Math.min(percentage, 100) / 100;
  const ring = { cx: centre, cy: centre, r: radius, strokeWidth, fill: 'none' };
  const half = { strokeWidth, fill: 'none', opacity: secondaryOpacity };

  return (
    <View style={[styles.centred, { width: size, height: size }]} testID={testID}>
      <Svg
        width={size}
        height={size}
        viewBox={`0 0 ${size} ${size}`}
        color={secondaryColor}
        style={StyleSheet.absoluteFill}
      >
        {gradientWhenFull && share === 1 ? (
          <>
            <LinearGradient id={gradientId} x1="0" y1="1" x2="0" y2="0">
              <Stop offset="0" stopColor={secondaryColor} />
              <Stop offset="1" stopColor={secondaryColor} stopOpacity={0.3} />
            </LinearGradient>
            <Path
              {...half}
              d={`M ${centre} ${top} A ${radius} ${radius} 0 0 1 ${centre} ${bottom}`}
              stroke={`url(#${gradientId})`}
              testID={`${testID}CircleSecondaryGradientPart`}
            />
            <Path
              {...half}
              d={`M ${centre} ${bottom} A ${radius} ${radius} 0 0 1 ${centre} ${top}`}
              stroke={secondaryColor}
              strokeLinecap="round"
              testID={`${testID}CircleSecondaryNonGradientPart`}
            />
          </>
        ) : (
          <>
            <Circle {...ring} stroke={primaryColor} opacity={primaryOpacity} testID={`${testID}CirclePrimary`} />
            {share > 0 && (
              <Circle
                {...ring}
                stroke="currentColor"
                opacity={secondaryOpacity}
                strokeLinecap="round"
                strokeDasharray={length}
                strokeDashoffset={length * (1 - share)}
                transform={`rotate(-90 ${centre} ${centre})`}
                testID={`${testID}CircleSecondary`}
              />
            )}
          </>
        )}
      </Svg>
      {!!text && <Text style={[styles.text, textStyles, { fontSize: textFontSize, color: textColor }]}>{text}</Text>}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  text: { ...Fonts.style.body, textAlign: 'center' },
});
