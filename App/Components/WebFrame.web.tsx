import { type CSSProperties, useEffect, useRef } from 'react';
import { pageOrigin } from '../Core/pageOrigin';
import type { WebFrameProps } from './WebFrame.types';

/** The one place where the app shows a page of the web. */
export function WebFrame({ uri, trustedOrigins = [], onMessage, onLoadEnd }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);

  useEffect(() => {
    // Any window that knows this one can post to it, so the sender must be our own frame, still showing its page.
    const receive = ({ source, origin, data }: MessageEvent) => {
      if (!source || source !== frame.current?.contentWindow) return;
      if ([pageOrigin(uri), ...trustedOrigins].includes(origin)) onMessage?.({ data, origin });
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [uri, trustedOrigins, onMessage]);

  return (
    <iframe ref={frame} src={uri} title={new URL(uri).hostname} allowFullScreen onLoad={onLoadEnd} style={frameStyle} />
  );
}

const frameStyle: CSSProperties = {
  border: 0,
  padding: '2rem',
  width: '100%',
  height: '100%',
  boxSizing: 'border-box',
};
