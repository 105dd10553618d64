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
  /** Which kind of page it is. Consent documents bring no margin of their own. */
  screen?: string;
  /** As high as the page, in place of filling the parent. */
  autoHeight?: boolean;
  showInnerShadow?: boolean;
  /** The page has come. An error page in its place does not count. */
  onLoad?: () => void;
  /** What the page has to say, but for its height. */
  onMessage?: (message: PageMessage) => void;
};

/** What pages say to this view itself. */
const OWN_TOPIC = 'rnaw';

/** Until the page has told its height. In a browser pages of other origins may never do so. */
const UNKNOWN_HEIGHT = 700;

function readOwnMessage({ data }: PageMessage): { height?: unknown } | undefined {
  try {
    const message = JSON.parse(String(data));
    return message?.topic === OWN_TOPIC ? message : undefined;
  } catch {
    return undefined;
  }
}

/** Systems write some addresses in another way than we do, with "%20" for a blank. */
const isSameAddress = (one: string, other: string) => new URL(one).href === new URL(other).href;

/** One page of the web in the app's colours. It never goes elsewhere: its links open outside. */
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
    // The page needs a moment to be drawn, and would flash in its own colours.
    uncovering.current = setTimeout(() => setStatus('shown'), 250);
    onLoad?.();
  }

  function mayGoTo(url: string): boolean {
    if (isSameAddress(url, uri)) return true;
    openLink(url);
    // A page that only leads on has done its work.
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

/** Runs in the loaded page, on phones only. Some pages post to their own window, which nobody hears on Android. */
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
