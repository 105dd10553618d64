import { useEffect, useState } from 'react';
import { Path, Svg } from '../Components/pictures/Svg';
import type { SvgProps } from '../Components/pictures/Svg.types';
import { AppConfig } from '../Config/AppConfig';
import { getBrandConfig } from '../Core/brandConfig';

/** Readers need this much white around the code. */
const MARGIN = 4;

/** Path data of the dark squares, each one unit wide, and the length of the code's side. */
async function drawCode(address: string) {
  const { toQR } = await import('toqr');
  const squares = [...toQR(address)];
  const side = Math.sqrt(squares.length);
  const path = squares.map((isDark, index) => (isDark ? `M${index % side} ${Math.floor(index / side)}h1v1h-1z` : ''));
  return { path: path.join(''), side };
}

/**
 * The link that opens the app, for the camera of a phone: where the app is missing, it leads to that phone's own store.
 * Black on white in the dark too, or few can read it.
 */
export function AppStoreQrCode(props: SvgProps) {
  const [code, setCode] = useState({ path: '', side: 29 });
  useEffect(() => {
    drawCode(getBrandConfig(AppConfig.BRAND_ID).url ?? '').then(setCode, () => {});
  }, []);

  const side = code.side + 2 * MARGIN;
  return (
    <Svg width={200} height={200} viewBox={`${-MARGIN} ${-MARGIN} ${side} ${side}`} {...props}>
      <Path d={`M${-MARGIN} ${-MARGIN}h${side}v${side}h${-side}z`} fill="#FFFFFF" />
      <Path d={code.path} fill="#000000" />
    </Svg>
  );
}
