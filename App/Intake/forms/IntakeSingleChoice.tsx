import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Button } from '../../Components/buttons/Button';
import { corners } from '../../Components/cards/corners';
import { raised } from '../../Components/cards/raised';
import { ArrowGroup } from '../../Components/forms/ArrowGroup';
import { useScrollToTop } from '../../Components/layout/useScrollToTop';
import { Glyph } from '../../Components/pictures/Glyph';
import { Typography } from '../../Components/texts/Typography';
import { trackPress } from '../../Messaging/trackPress';
import { device } from '../../Platform/device';
import { Colors, Metrics } from '../../Themes';
import type { AnswerFormProps, IntakeChoice } from '../prompt';
import { useOverflow } from './useOverflow';

const { baseMargin, bottomSpace, screenHeight, screenWidth, mobileView } = Metrics;

/**
 * The maximum height of a long list. In a phone's browser, the share for larger screens would hide most of the list.
 */
const MAX_LIST_HEIGHT = (device.platform === 'web' && screenWidth > mobileView.max ? 0.21 : 0.5) * screenHeight;

type Layout = 'buttons' | 'row' | 'list';

function layoutOf(choices: readonly IntakeChoice[], isSkippable: boolean, isRow: boolean): Layout {
  if (choices.length === 1 || (choices.length === 2 && isSkippable)) return 'buttons';
  return isRow ? 'row' : 'list';
}

/**
 * The relative widths of the descriptions below a row. A few descriptions get more room than the choices without one.
 */
export function descriptionWeights(choices: readonly IntakeChoice[]): number[] {
  const described = choices.map(({ description }) => Boolean(description));
  const isPair = described.filter(Boolean).length === 2;
  return described.map((isDescribed) => (isPair ? 1.5 : isDescribed ? 3 : 1));
}

type Props = AnswerFormProps<[choice: IntakeChoice]> & {
  /** One of several questions that are sent together, so a press only marks the choice. */
  isMultiPrompt?: boolean;
};

/** A press on a choice sends it as the answer. */
export function IntakeSingleChoice({
  title,
  choices = [],
  choices_display_variant,
  member_app_fullscreen,
  isMultiPrompt = false,
  disabled,
  sendAnswer,
}: Props) {
  const [highlighted, setHighlighted] = useState<number>();
  const scrollView = useScrollToTop([choices]);
  const { isOverflowing, hasMoreAbove, hasMoreBelow, scrollProps } = useOverflow();
  const isRow = choices_display_variant === 'horizontal';
  const isSkippable = member_app_fullscreen?.layout_style === 'skip_button';
  const layout = layoutOf(choices, isSkippable, isRow);
  // Leaves half of the height to the question, also in a low window or on a phone in landscape.
  const maxHeight = Math.min(MAX_LIST_HEIGHT, useWindowDimensions().height / 2);

  function press(choice: IntakeChoice, index: number) {
    trackPress('Single choice selected');
    setHighlighted(index);
    sendAnswer(choice);
  }

  const asRadio = (index: number) => ({ role: 'radio', 'aria-checked': index === highlighted }) as const;

  const options = choices.map((choice, index) => {
    const onPress = () => press(choice, index);
    if (layout === 'buttons') {
      return (
        <Button
          // biome-ignore lint/suspicious/noArrayIndexKey: two choices may be alike
          key={index}
          widthVariant="full"
          variant={index === 0 ? 'primary' : 'tertiary'}
          title={choice.display}
          disabled={disabled}
          onPress={onPress}
        />
      );
    }
    return (
      <Pressable
        // biome-ignore lint/suspicious/noArrayIndexKey: as above
        key={index}
        disabled={disabled}
        onPress={onPress}
        role="button"
        {...(isMultiPrompt && asRadio(index))}
        style={({ pressed }) => [
          layout === 'row' ? segment(index, choices.length) : [styles.option, corners(index, choices.length, 20)],
          layout === 'list' && isOverflowing && styles.wideOption,
          (pressed || index === highlighted) && styles.highlighted,
        ]}
      >
        <Typography align={layout === 'row' || isMultiPrompt ? 'center' : isOverflowing ? 'left' : 'right'}>
          {choice.display}
        </Typography>
      </Pressable>
    );
  });

  const described = isRow ? choices.filter(({ description }) => description).length : 0;

  const container = isSkippable
    ? styles.skippable
    : isRow
      ? [styles.row, described === 0 && styles.lowest]
      : [styles.list, layout === 'list' && isOverflowing && styles.wide];
  return (
    <View style={[styles.form, isOverflowing && [styles.overflowing, { maxHeight }]]}>
      <ScrollView
        ref={scrollView}
        style={styles.choices}
        alwaysBounceVertical={false}
        keyboardShouldPersistTaps="handled"
        scrollIndicatorInsets={{ right: 1, top: 10, bottom: 10 }}
        {...scrollProps}
      >
        <ArrowGroup style={container} {...(isMultiPrompt && { role: 'radiogroup', 'aria-label': title })}>
          {isSkippable && layout === 'buttons' ? <View style={styles.buttons}>{options}</View> : options}
        </ArrowGroup>
        {described > 0 && (
          <View style={styles.descriptions}>
            {descriptionWeights(choices).map((flex, index) => (
              <Typography
                // biome-ignore lint/suspicious/noArrayIndexKey: each belongs to the choice with the same index
                key={index}
                variant="bodySmall"
                color="secondary"
                align="center"
                maxFontSizeMultiplier={1.2}
                style={[{ flex }, described === 2 && styles.ofPair]}
              >
                {String(choices[index]?.description ?? '')}
              </Typography>
            ))}
          </View>
        )}
      </ScrollView>
      {hasMoreAbove && <Arrow name="arrow-up" place={styles.above} />}
      {hasMoreBelow && <Arrow name="arrow-down" place={styles.below} />}
    </View>
  );
}

const Arrow = ({ name, place }: { name: string; place: ViewStyle }) => (
  <View style={[styles.arrow, place]} aria-hidden>
    <Glyph name={name} size={25} color={Colors.overlay} />
  </View>
);

const segment = (index: number, count: number): ViewStyle => ({
  ...styles.segment,
  ...(index === 0 && { borderLeftWidth: 1, borderTopLeftRadius: 8, borderBottomLeftRadius: 8 }),
  ...(index === count - 1 && { borderTopRightRadius: 8, borderBottomRightRadius: 8 }),
});

const lowest = { marginBottom: bottomSpace || baseMargin };
const block = { ...lowest, marginHorizontal: 2 * baseMargin };

const styles = StyleSheet.create({
  // On phones, a long list would otherwise push its question off the screen.
  form: { flexShrink: 1 },
  // Otherwise it takes half of the screen from the question, also for a few short choices.
  choices: { flexGrow: 0 },
  overflowing: { width: screenWidth, maxWidth: '100%' },
  list: { ...block, ...raised, gap: 1, borderRadius: 20, backgroundColor: Colors.contrastElementBg },
  wide: { marginHorizontal: 0 },
  option: {
    minWidth: 240,
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: 0.75 * baseMargin,
    paddingHorizontal: baseMargin,
    backgroundColor: Colors.elementsBg,
  },
  wideOption: { paddingHorizontal: 2 * baseMargin },
  highlighted: { backgroundColor: Colors.multiSelectMsgBg },
  row: { flexDirection: 'row', overflow: 'hidden', marginHorizontal: 2 * baseMargin, marginTop: baseMargin / 2 },
  segment: {
    flex: 1,
    minWidth: 30,
    minHeight: 48,
    marginTop: 8,
    justifyContent: 'center',
    borderTopWidth: 1,
    borderRightWidth: 1,
    borderBottomWidth: 1,
    borderColor: Colors.contrastElementBg,
    backgroundColor: Colors.elementsBg,
  },
  lowest,
  skippable: { ...block, gap: 1, borderRadius: 20, backgroundColor: Colors.contrastElementBg },
  buttons: { minWidth: 240, backgroundColor: Colors.appBg },
  descriptions: { flexDirection: 'row', marginTop: 4, marginHorizontal: 2 * baseMargin, ...lowest },
  // Two descriptions are usually at the ends, where they have room beside their choices.
  ofPair: { marginHorizontal: -baseMargin / 2 },
  arrow: { position: 'absolute', right: baseMargin / 2, zIndex: 1, pointerEvents: 'none' },
  above: { top: 0 },
  below: { bottom: 0 },
});
