import { useEffect, useState } from 'react';
import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import { firstGlyphs } from './glyphs/first';
import { Path, Svg } from './Svg';

type Glyphs = Readonly<Record<string, string>>;

/** The first screens need only a few glyphs. The others are loaded when one of them is first needed. */
let otherGlyphs: Glyphs = {};
let loading: Promise<void> | undefined;

/** Loads the other glyphs. The app waits for this before it shows the screens for signed-in members. Never rejects. */
export function loadOtherGlyphs(): Promise<void> {
  loading ??= import('./glyphs/others').then(
    (module) => {
      otherGlyphs = module.otherGlyphs;
    },
    () => {
      loading = undefined;
    },
  );
  return loading;
}

/** Names can come from outside, and `glyphs.constructor` would find something. */
const lookUp = (glyphs: Glyphs, name: string) => (Object.hasOwn(glyphs, name) ? glyphs[name] : undefined);

function usePath(name: string) {
  const [, drawAgain] = useState({});
  const path = lookUp(firstGlyphs, name) ?? lookUp(otherGlyphs, name);
  const isMissing = path === undefined;

  useEffect(() => {
    if (!isMissing) return;
    let isShown = true;
    loadOtherGlyphs().then(() => isShown && drawAgain({}));
    return () => {
      isShown = false;
    };
  }, [isMissing]);

  return path;
}

export type GlyphProps = {
  name: string;
  size: number;
  color?: ColorValue;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/**
 * One of the app's icons. Without a colour it uses the current text colour, which also works in high-contrast modes.
 * Unknown names leave an empty space.
 */
export function Glyph({ name, size, color, style, testID }: GlyphProps) {
  const path = usePath(name);
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" color={color} style={style} testID={testID}>
      {path && <Path d={path} fill="currentColor" />}
    </Svg>
  );
}
