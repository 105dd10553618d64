import { useEffect, useState } from 'react';
import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import { firstGlyphs } from './glyphs/first';
import { Path, Svg } from './Svg';

type Glyphs = Readonly<Record<string, string>>;

/** The first screens need only a few glyphs; the others arrive with the first one that is asked for. */
let otherGlyphs: Glyphs = {};
let loading: Promise<void> | undefined;

/** Members' screens have them from the start: who is signed in waits for this. Never fails. */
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

/** Names may come from content, and "constructor" is no glyph. */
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

/** One glyph of the app's icons, in any colour. Drawn in the current one, it follows the colours that a system forces. An unknown name leaves its place empty. */
export function Glyph({ name, size, color, style, testID }: GlyphProps) {
  const path = usePath(name);
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" color={color} style={style} testID={testID}>
      {path && <Path d={path} fill="currentColor" />}
    </Svg>
  );
}
