import { useEffect, useState } from 'react';
import { Path, Svg } from '../Components/pictures/Svg';
import type { SvgProps } from '../Components/pictures/Svg.types';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';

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

/** The way to the app's page in the store, for the camera of a phone. Black on white in the dark too, or few can read it. */
export function AppStoreQrCode(props: SvgProps) {
  const [code, setCode] = useState({ path: '', side: 29 });
  useEffect(() => {
    const { [I18n.baseLocale]: address = AppConfig.APP_STORE_URL.en } = AppConfig.APP_STORE_URL;
    drawCode(address).then(setCode, () => {});
  }, []);

  const side = code.side + 2 * MARGIN;
  return (
    <Svg width={200} height={200} viewBox={`${-MARGIN} ${-MARGIN} ${side} ${side}`} {...props}>
      <Path d={`M${-MARGIN} ${-MARGIN}h${side}v${side}h${-side}z`} fill="#FFFFFF" />
      <Path d={code.path} fill="#000000" />
    </Svg>
  );
}
