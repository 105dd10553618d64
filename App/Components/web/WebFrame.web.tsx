import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { pageOrigin } from '../../Core/pageOrigin';
import type { Arrival, WebFrameProps } from './WebFrame.types';

type Loaded = { arrival: Arrival; response?: Response };

/** Frames report an error page as loaded, too, so the page is asked for again. If it may not be read, reaching it is proof. */
async function whatCame(uri: string): Promise<Loaded> {
  const ask = (mode: RequestMode) => fetch(uri, { mode, credentials: 'omit' });
  try {
    const response = await ask('cors').catch(() => ask('no-cors'));
    if (response.type === 'opaque') return { arrival: 'page' };
    if (!response.ok) return { arrival: 'errorPage' };
    return { arrival: 'page', response };
  } catch {
    // A page that is shown in frames can still forbid that others ask for it.
    return { arrival: navigator.onLine ? 'errorPage' : 'nothing' };
  }
}

/** All that pages may do here. What is missing: a page that is shown in the app must not put another one in the app's place. */
const ALLOWED =
  'allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-downloads allow-modals';

/** The page's own title, where the page may be read. */
async function titleOf(response: Response): Promise<string> {
  try {
    if (!response.headers.get('Content-Type')?.includes('html')) return '';
    return new DOMParser().parseFromString(await response.text(), 'text/html').title;
  } catch {
    return '';
  }
}

/** What the frame needs around its page. */
export const FRAME_MARGIN = 32;

/** The one place where the app shows a page of the web. */
export function WebFrame({ uri, title, trustedOrigins = [], onMessage, onLoadEnd, onArrival }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [ownTitle, setOwnTitle] = useState('');

  useEffect(() => {
    // Any window that knows this one can post to it, so the sender must be our own frame, still showing its page.
    const receive = ({ source, origin, data }: MessageEvent) => {
      if (!source || source !== frame.current?.contentWindow) return;
      if ([pageOrigin(uri), ...trustedOrigins].includes(origin)) onMessage?.({ data, origin });
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [uri, trustedOrigins, onMessage]);

  async function judge() {
    onLoadEnd?.();
    if (!onArrival) return;
    const { arrival, response } = await whatCame(uri);
    if (!frame.current) return;
    onArrival(arrival);
    const title = response && (await titleOf(response));
    if (frame.current && title) setOwnTitle(title);
  }

  return (
    <iframe
      ref={frame}
      src={uri}
      title={ownTitle || title || new URL(uri).hostname}
      sandbox={ALLOWED}
      allowFullScreen
      onLoad={judge}
      style={frameStyle}
    />
  );
}

const frameStyle: CSSProperties = {
  border: 0,
  padding: FRAME_MARGIN,
  width: '100%',
  height: '100%',
  boxSizing: 'border-box',
};
