import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../../Config/AppConfig';
import { pageOrigin } from '../../Core/pageOrigin';
import { Colors } from '../../Themes/colors';
import { PageCover, type PageStatus } from './PageCover';
import { WebFrame } from './WebFrame';
import type { Arrival, PageMessage } from './WebFrame.types';

type TessarinWebViewProps = {
  uri: string;
  title?: string;
  /** Sent with the request for the page, on phones only. */
  headers?: Record<string, string>;
  onEvent?: (message: PageMessage) => void;
  /** The route in which the page is shown. */
  route?: { name?: string };
};

/** Shows a web page in the whole space, with the app's colours where the platform allows it. */
export function TessarinWebView({ uri, title, headers, onEvent, route }: TessarinWebViewProps) {
  const [status, setStatus] = useState<PageStatus>('loading');
  const uncovering = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(uncovering.current), []);

  const cover = () => {
    clearTimeout(uncovering.current);
    setStatus('loading');
  };
  // Wait a moment, or the page would briefly show its own colours.
  const uncover = () => {
    clearTimeout(uncovering.current);
    uncovering.current = setTimeout(() => setStatus('shown'), 250);
  };
  // Error pages are shown, too, so that the member can read them.
  const arrive = (arrival: Arrival) => {
    if (arrival !== 'nothing') return;
    clearTimeout(uncovering.current);
    setStatus('missing');
  };

  // The address may come from a link made by a stranger, so only allow web pages.
  if (!pageOrigin(uri)) return <View style={styles.container} />;
  return (
    <View style={styles.container}>
      {status !== 'missing' && (
        <WebFrame
          uri={uri}
          title={title}
          headers={headers}
          script={route?.name === 'promotedContent' ? undefined : appColors}
          trustedOrigins={[pageOrigin(AppConfig.KIVARA_APP_URL)]}
          onMessage={onEvent}
          onLoadStart={cover}
          onLoadEnd={uncover}
          onArrival={arrive}
        />
      )}
      <PageCover status={status} onRetry={cover} testID="TessarinWebView-loading-container" />
    </View>
  );
}

const rules =
  `html, body { background: ${Colors.appBg}; }` +
  `body {  color: ${Colors.text}; margin: 24px; }` +
  `a { color: ${Colors.accent} }`;

// On phones, the script must end with a value.
const appColors = `(() => {
  const style = document.createElement('style');
  style.textContent = ${JSON.stringify(rules)};
  document.head.appendChild(style);
})();
true;`;

const styles = StyleSheet.create({ container: { flex: 1, backgroundColor: Colors.appBg } });

export default TessarinWebView;
