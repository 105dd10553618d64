import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView, type WebViewMessageEvent } from 'react-native-webview';
import { openLink } from '../../Core/openLink';
import { pageOrigin } from '../../Core/pageOrigin';
import { isAllowedLink } from '../../Platform/allowedLink';
import { Colors } from '../../Themes/colors';
import type { Arrival, WebFrameProps } from './WebFrame.types';

/** Android reports that loading has ended before it reports that it has failed. */
const FAILURE_FOLLOWS_MILLISECONDS = 100;

/** The padding that the frame adds around the page. */
export const FRAME_MARGIN = 0;

/** Shows a page from the web. All such pages are shown with this component. */
export function WebFrame({
  uri,
  trustedOrigins = [],
  onMessage,
  onLoadStart,
  onLoadEnd,
  onArrival,
  onNavigate,
  headers,
  script,
}: WebFrameProps) {
  const arrival = useRef<Arrival>('page');
  const judging = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(judging.current), []);

  const receive = ({ nativeEvent: { data, url } }: WebViewMessageEvent) => {
    const origin = pageOrigin(url);
    if (origin && [pageOrigin(uri), ...trustedOrigins].includes(origin)) onMessage?.({ data, origin, url });
  };
  const note = (what: Arrival) => () => {
    arrival.current = what;
  };

  return (
    <WebView
      source={{ uri, headers }}
      style={styles.webView}
      javaScriptEnabled
      scalesPageToFit={false}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      injectedJavaScript={script}
      onLoadStart={() => {
        arrival.current = 'page';
        onLoadStart?.();
      }}
      onError={note('nothing')}
      onHttpError={note('errorPage')}
      onLoadEnd={() => {
        clearTimeout(judging.current);
        judging.current = setTimeout(() => onArrival?.(arrival.current), FAILURE_FOLLOWS_MILLISECONDS);
        onLoadEnd?.();
      }}
      onMessage={receive}
      // Passes every address to the check below. With the package's default list, a page could open any app on the
      // phone.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        if (isTopFrame === false) return true;
        if (pageOrigin(url)) return onNavigate?.(url) ?? true;
        if (isAllowedLink(url)) openLink(url);
        return false;
      }}
    />
  );
}

const styles = StyleSheet.create({ webView: { flex: 1, backgroundColor: Colors.appBg } });
