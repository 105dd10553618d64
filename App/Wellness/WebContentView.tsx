import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PageCover, type PageStatus } from '../Components/web/PageCover';
import { FRAME_MARGIN, WebFrame } from '../Components/web/WebFrame';
import type { Arrival, PageMessage } from '../Components/web/WebFrame.types';
import { openLink } from '../Core/openLink';
import { pageOrigin } from '../Core/pageOrigin';
import { ApplicationStyles, Colors } from '../Themes';

type WebContentViewProps = {
  uri: string;
  title?: string;
  /** The type of page. Consent documents have no margin, so the app adds one. */
  screen?: string;
  /** As high as its content, instead of filling the parent. */
  autoHeight?: boolean;
  showInnerShadow?: boolean;
  /** Called when the page has loaded, but not for an error page. */
  onLoad?: () => void;
  /** Receives the page's messages, except the one with its height. */
  onMessage?: (message: PageMessage) => void;
};

/** The topic of messages that are meant for this view. */
const OWN_TOPIC = 'rnaw';

/** Used until the page sends its height. In browsers, pages of other origins may never do so. */
const UNKNOWN_HEIGHT = 700;

function readOwnMessage({ data }: PageMessage): { height?: unknown } | undefined {
  try {
    const message = JSON.parse(String(data));
    return message?.topic === OWN_TOPIC ? message : undefined;
  } catch {
    return undefined;
  }
}

/** Systems may change how an address is written, such as "%20" for a space. */
const isSameAddress = (one: string, other: string) => new URL(one).href === new URL(other).href;

/** Shows one web page in the app's colours. Its links open outside the app. */
export function WebContentView({
  uri,
  title,
  screen,
  autoHeight,
  showInnerShadow,
  onLoad,
  onMessage,
}: WebContentViewProps) {
  const [script] = useState(() => pageScript(screen === 'consent', autoHeight));
  const [status, setStatus] = useState<PageStatus>('loading');
  const [height, setHeight] = useState(UNKNOWN_HEIGHT);
  const uncovering = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(uncovering.current), []);

  function receive(message: PageMessage) {
    const own = readOwnMessage(message);
    if (!own) onMessage?.(message);
    else if (typeof own.height === 'number' && own.height > 0) setHeight(own.height + 2 * FRAME_MARGIN);
  }

  function arrive(arrival: Arrival) {
    if (arrival !== 'page') return setStatus('missing');
    // The page needs a moment to apply the app's colours.
    uncovering.current = setTimeout(() => setStatus('shown'), 250);
    onLoad?.();
  }

  function mayGoTo(url: string): boolean {
    if (isSameAddress(url, uri)) return true;
    openLink(url);
    // The page only redirects to another one, which has been opened, so nothing is left to load.
    if (status === 'loading') arrive('page');
    return false;
  }

  return (
    <View style={[styles.container, autoHeight ? { height } : styles.fill]} testID="webContentView">
      {pageOrigin(uri) && status !== 'missing' && (
        <View style={styles.fill} testID="webView">
          <WebFrame
            uri={uri}
            title={title}
            script={script}
            isReusable
            onLoadStart={() => setStatus('loading')}
            onArrival={arrive}
            onNavigate={mayGoTo}
            onMessage={receive}
          />
        </View>
      )}
      <PageCover status={status} onRetry={() => setStatus('loading')} />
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

/**
 * Runs in the page, only on phones. Some pages post messages to their own window, which Android doesn't pass on to the
 * app.
 */
function pageScript(needsMargin: boolean, tellsHeight = false): string {
  const rules =
    `html, body { background-color: ${Colors.appBg}; }` +
    `body { color: ${Colors.text}; ${needsMargin ? 'margin: 24px;' : ''} }` +
    `a { color: ${Colors.accent}; }`;
  const tellHeight = `setTimeout(() => {
    const { offsetHeight: height } = document.documentElement;
    window.ReactNativeWebView.postMessage(JSON.stringify({ topic: '${OWN_TOPIC}', height }));
  }, 1000);`;
  return `(() => {
  const style = document.createElement('style');
  style.textContent = ${JSON.stringify(rules)};
  const viewport = document.createElement('meta');
  viewport.name = 'viewport';
  viewport.content = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=0';
  document.head.append(style, viewport);
  window.postMessage = (data) => window.ReactNativeWebView.postMessage(data);
  ${tellsHeight ? tellHeight : ''}
})();
true;`;
}

const styles = StyleSheet.create({
  container: { overflow: 'hidden', backgroundColor: Colors.appBg },
  fill: { flex: 1 },
  // The bars are outside the view, and only their shadows are visible.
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
