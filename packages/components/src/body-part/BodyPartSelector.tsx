import { memo, useEffect, useMemo, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { type PictureProps, RegionPicture } from '../region-picture/RegionPicture';
import { toggled } from '../region-picture/regions';
import { Clipped } from './Clipped';
import { FADE_MILLISECONDS, Highlight } from './Highlight';
import { spokenName } from './regionNames';
import { FemaleBodyRegions, MaleBodyRegions } from './regionTable';
import { pictures } from './resources';

export type BodyPartSelectorProps = PictureProps & {
  /** Codes of the selected parts. The caller keeps them up to date. */
  selectedValues?: readonly string[];
  /** "female" shows the female body, anything else the male one. */
  resourceId?: string;
  maxSelectionCount?: number;
  minSelectionCount?: number;
  /** Called once for each part under the tap. The last call has the final selection. */
  onChange?: (values: string[]) => void;
  /** The member tried to select more than `maxSelectionCount` parts. */
  onMaxReached?: (values: readonly string[]) => void;
  /** The selection has shrunk to `minSelectionCount` or fewer. */
  onMinReached?: (values: string[]) => void;
  /** False for members who prefer reduced motion. */
  animated?: boolean;
  /** Has no effect; older callers still pass it. */
  bounces?: unknown;
};

const SHAPE = 5 / 7;
const NONE: readonly string[] = [];

/**
 * The parts whose highlights are drawn, including those that are fading. New ones appear only after old ones have faded
 * out.
 */
function useDrawn(selected: readonly string[]): readonly string[] {
  const [drawn, setDrawn] = useState(selected);
  useEffect(() => {
    if (drawn.some((code) => !selected.includes(code))) {
      const faded = setTimeout(() => setDrawn(drawn.filter((code) => selected.includes(code))), FADE_MILLISECONDS);
      return () => clearTimeout(faded);
    }
    const added = selected.filter((code) => !drawn.includes(code));
    if (added.length > 0) setDrawn([...drawn, ...added]);
  }, [selected, drawn]);
  return drawn;
}

/** A drawing of the body on which members select where it hurts. */
export const BodyPartSelector = memo(
  ({
    selectedValues = NONE,
    resourceId,
    maxSelectionCount = 5,
    minSelectionCount = 1,
    onChange,
    onMaxReached,
    onMinReached,
    animated = true,
    bounces: _,
    lang = 'en',
    ...props
  }: BodyPartSelectorProps) => {
    const body = resourceId === 'female' ? 'female' : 'male';
    const table = body === 'female' ? FemaleBodyRegions : MaleBodyRegions;
    const regions = useMemo(
      () => table.map(({ sz, gz, coords }) => ({ code: sz, coords, group: gz, name: spokenName(sz, lang) })),
      [table, lang],
    );
    const drawn = useDrawn(selectedValues);

    function toggle(codes: readonly string[]) {
      let selected = selectedValues;
      for (const code of codes) {
        const next = toggled(selected, code);
        if (next.length > maxSelectionCount) {
          onMaxReached?.(selected);
          continue;
        }
        if (next.length <= minSelectionCount) onMinReached?.(next);
        onChange?.(next);
        selected = next;
      }
    }

    const drawing = (
      <View style={StyleSheet.absoluteFill}>
        <Image source={pictures[lang === 'fr' ? 'fr' : 'en']} resizeMode="stretch" style={styles.picture} />
        <Image source={pictures[body]} resizeMode="stretch" style={styles.picture} />
      </View>
    );
    return (
      <RegionPicture {...props} lang={lang} shape={SHAPE} regions={regions} selected={selectedValues} onPress={toggle}>
        <Clipped mask={drawing}>
          {drawing}
          {table.map(
            ({ id, sz, coords }) =>
              drawn.includes(sz) && (
                <Highlight key={id} coords={coords} visible={selectedValues.includes(sz)} animated={animated} />
              ),
          )}
        </Clipped>
      </RegionPicture>
    );
  },
);

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});
