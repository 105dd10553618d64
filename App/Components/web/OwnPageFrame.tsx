import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { Colors } from '../../Themes/colors';
import type { OwnPageFrameProps } from './OwnPageFrame.types';

/** The address that phones report for a page without one. */
const OWN_ADDRESS = 'about:blank';

/** Shows a page that is part of the app. It can't navigate, because the next page would get the same messages. */
export function OwnPageFrame({ ref, html, onMessage, onLoadStart, onLoadEnd, isDebugged = false }: OwnPageFrameProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({
    post(message) {
      const event = `new MessageEvent('message', { data: ${JSON.stringify(message)} })`;
      view.current?.injectJavaScript(`window.dispatchEvent(${event}); true;`);
      return view.current !== null;
    },
  }));
  return (
    <WebView
      ref={view}
      source={{ html, baseUrl: OWN_ADDRESS }}
      style={styles.webView}
      javaScriptEnabled
      cacheEnabled={false}
      bounces={false}
      scalesPageToFit={false}
      allowsInlineMediaPlayback
      webviewDebuggingEnabled={isDebugged}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => url === OWN_ADDRESS}
      onLoadStart={onLoadStart}
      onLoadEnd={onLoadEnd}
      onMessage={({ nativeEvent: { data, url } }) => {
        if (url === OWN_ADDRESS) onMessage(data);
      }}
    />
  );
}

const styles = StyleSheet.create({ webView: { flex: 1, backgroundColor: Colors.appBg } });
