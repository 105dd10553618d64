import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { WebFrame } from '../Components/WebFrame';
import type { PageMessage } from '../Components/WebFrame.types';
import { openLink } from '../Core/openLink';
import { pageOrigin } from '../Core/pageOrigin';
import { ApplicationStyles, Colors } from '../Themes';

type WebContentViewProps = {
  uri: string;
  /** Which kind of page it is. Consent documents bring no margin of their own. */
  screen?: string;
  /** As high as the page, in place of filling the parent. */
  autoHeight?: boolean;
  showInnerShadow?: boolean;
  /** After each loading, also one that has failed. */
  onLoad?: () => void;
};

/** What pages send to this view itself: their height, or a link that was pressed in them. */
const OWN_TOPIC = 'rnaw';

/** Until the page has told its height. In a browser pages of other origins may never do so. */
const UNKNOWN_HEIGHT = 700;

type OwnMessage = { topic?: unknown; height?: unknown; link?: unknown };

function readOwnMessage({ data }: PageMessage): OwnMessage {
  try {
    const message: OwnMessage | null = JSON.parse(String(data));
    return message?.topic === OWN_TOPIC ? message : {};
  } catch {
    return {};
  }
}

/** One page of the web in the app's colours. Its links open outside. */
export function WebContentView({ uri, screen, autoHeight, showInnerShadow, onLoad }: WebContentViewProps) {
  const [script] = useState(() => pageScript(screen === 'consent', autoHeight));
  const [isLoading, setIsLoading] = useState(true);
  const [height, setHeight] = useState(UNKNOWN_HEIGHT);

  const onMessage = (message: PageMessage) => {
    const own = readOwnMessage(message);
    if (typeof own.height === 'number' && own.height > 0) setHeight(own.height);
    if (typeof own.link === 'string') openLink(own.link);
  };
  const onLoadEnd = () => {
    // The page needs a moment to be drawn, and would flash in its own colours.
    setTimeout(() => setIsLoading(false), 250);
    onLoad?.();
  };

  return (
    <View style={[styles.container, autoHeight ? { height } : styles.fill]} testID="webContentView">
      {pageOrigin(uri) && (
        <WebFrame
          uri={uri}
          script={script}
          onLoadStart={() => setIsLoading(true)}
          onLoadEnd={onLoadEnd}
          onMessage={onMessage}
        />
      )}
      {isLoading && (
        <View style={styles.loadingOverlay}>
          <ActivityIndicator color={Colors.text} />
        </View>
      )}
      {showInnerShadow && (
        <>
          <View style={[styles.innerShadowBar, styles.top]} />
          <View style={[styles.innerShadowBar, styles.bottom]} />
        </>
      )}
    </View>
  );
}

export default WebContentView;

/** Runs in the loaded page, on phones only. */
function pageScript(needsMargin: boolean, tellsHeight = false): string {
  const rules =
    `html, body { background-color: ${Colors.appBg}; }` +
    `body { color: ${Colors.text}; ${needsMargin ? 'margin: 24px;' : ''} }` +
    `a { color: ${Colors.accent}; }`;
  const tell = (message: string) =>
    `window.ReactNativeWebView.postMessage(JSON.stringify({ topic: '${OWN_TOPIC}', ${message} }));`;
  return `(() => {
  const style = document.createElement('style');
  style.textContent = ${JSON.stringify(rules)};
  const viewport = document.createElement('meta');
  viewport.name = 'viewport';
  viewport.content = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=0';
  document.head.append(style, viewport);
  document.addEventListener('click', (event) => {
    const link = event.target.closest('a[href]');
    if (!link) return;
    event.preventDefault();
    ${tell('link: link.href')}
  });
  ${tellsHeight ? `setTimeout(() => { ${tell('height: document.documentElement.offsetHeight')} }, 1000);` : ''}
})();
true;`;
}

const styles = StyleSheet.create({
  container: { overflow: 'hidden', backgroundColor: Colors.appBg },
  fill: { flex: 1 },
  loadingOverlay: {
    ...StyleSheet.absoluteFill,
    zIndex: 111,
    backgroundColor: Colors.appBg,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // The bars lie outside: only their shadow falls into the view.
  innerShadowBar: {
    ...ApplicationStyles.shadow,
    position: 'absolute',
    left: -10,
    width: '120%',
    height: 10,
    zIndex: 1000,
    backgroundColor: 'rgba(0,0,0,1)',
    pointerEvents: 'none',
  },
  top: { top: -10 },
  bottom: { bottom: -10 },
});
