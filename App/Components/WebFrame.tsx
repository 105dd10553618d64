import { StyleSheet } from 'react-native';
import { WebView, type WebViewMessageEvent } from 'react-native-webview';
import { openLink } from '../Core/openLink';
import { pageOrigin } from '../Core/pageOrigin';
import { isAllowedLink } from '../Platform/allowedLink';
import { Colors } from '../Themes/colors';
import type { WebFrameProps } from './WebFrame.types';

/** The one place where the app shows a page of the web. */
export function WebFrame({
  uri,
  trustedOrigins = [],
  onMessage,
  onLoadStart,
  onLoadEnd,
  headers,
  script,
}: WebFrameProps) {
  const receive = ({ nativeEvent: { data, url } }: WebViewMessageEvent) => {
    const origin = pageOrigin(url);
    if (origin && [pageOrigin(uri), ...trustedOrigins].includes(origin)) onMessage?.({ data, origin, url });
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
      onLoadStart={onLoadStart}
      onLoadEnd={onLoadEnd}
      onMessage={receive}
      // With the package's own list, a page could open any app on the phone.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        if (pageOrigin(url) || isTopFrame === false) return true;
        if (isAllowedLink(url)) openLink(url);
        return false;
      }}
    />
  );
}

const styles = StyleSheet.create({ webView: { flex: 1, backgroundColor: Colors.appBg } });
