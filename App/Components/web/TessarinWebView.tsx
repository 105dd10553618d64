import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { AppConfig } from '../../Config/AppConfig';
import { pageOrigin } from '../../Core/pageOrigin';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes/colors';
import { WebFrame } from './WebFrame';
import type { PageMessage } from './WebFrame.types';

type TessarinWebViewProps = {
  uri: string;
  /** Sent with the page's request, on phones only. */
  headers?: Record<string, string>;
  onEvent?: (message: PageMessage) => void;
  /** The route that the view is shown under. */
  route?: { name?: string };
};

/** A web page over the whole space, in the app's colours where the platform lets us. */
export function TessarinWebView({ uri, headers, onEvent, route }: TessarinWebViewProps) {
  const [isLoading, setIsLoading] = useState(true);
  const uncovering = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(uncovering.current), []);

  const cover = () => {
    clearTimeout(uncovering.current);
    setIsLoading(true);
  };
  // The page needs a moment to be drawn, and would flash in its own colours.
  const uncover = () => {
    clearTimeout(uncovering.current);
    uncovering.current = setTimeout(() => setIsLoading(false), 250);
  };

  // The address may come from a link that somebody else made. Nothing but a web page may run in here.
  if (!pageOrigin(uri)) return <View style={styles.container} />;
  return (
    <View style={styles.container}>
      <WebFrame
        uri={uri}
        headers={headers}
        script={route?.name === 'promotedContent' ? undefined : appColors}
        trustedOrigins={[pageOrigin(AppConfig.KIVARA_APP_URL)]}
        onMessage={onEvent}
        onLoadStart={cover}
        onLoadEnd={uncover}
      />
      {isLoading && (
        <View style={styles.loadingOverlay} testID="TessarinWebView-loading-container">
          <ActivityIndicator color={Colors.text} accessibilityLabel={I18n.t('LoadingScreen.title')} />
        </View>
      )}
    </View>
  );
}

const rules =
  `html, body { background: ${Colors.appBg}; }` +
  `body {  color: ${Colors.text}; margin: 24px; }` +
  `a { color: ${Colors.accent} }`;

// Phones need a value at the end of the script.
const appColors = `(() => {
  const style = document.createElement('style');
  style.textContent = ${JSON.stringify(rules)};
  document.head.appendChild(style);
})();
true;`;

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: Colors.appBg },
  loadingOverlay: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    zIndex: 111,
    backgroundColor: Colors.appBg,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

export default TessarinWebView;
