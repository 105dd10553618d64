import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { pageOrigin } from '../../Core/pageOrigin';
import { lasting } from './lasting';
import type { Arrival, WebFrameProps } from './WebFrame.types';

type Loaded = { arrival: Arrival; response?: Response };

/**
 * Requests the page again, because frames don't reveal whether they show an error page. If the answer can't be read,
 * the page counts as loaded.
 */
async function checkArrival(uri: string): Promise<Loaded> {
  const ask = (mode: RequestMode) => fetch(uri, { mode, credentials: 'omit' });
  try {
    const response = await ask('cors').catch(() => ask('no-cors'));
    if (response.type === 'opaque') return { arrival: 'page' };
    if (!response.ok) return { arrival: 'errorPage' };
    return { arrival: 'page', response };
  } catch {
    // The request can also fail because the site forbids it. While online, the frame then shows at least something.
    return { arrival: navigator.onLine ? 'errorPage' : 'nothing' };
  }
}

/** What pages may do. They may not replace the app's own page. */
const ALLOWED =
  'allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-downloads allow-modals';

/** The page's own title, if the page can be read. */
async function titleOf(response: Response): Promise<string> {
  try {
    if (!response.headers.get('Content-Type')?.includes('html')) return '';
    return new DOMParser().parseFromString(await response.text(), 'text/html').title;
  } catch {
    return '';
  }
}

/** The padding that the frame adds around the page. */
export const FRAME_MARGIN = 32;

/** Shows a page from the web. All such pages are shown with this component. */
export function WebFrame({
  uri,
  title,
  trustedOrigins = [],
  onMessage,
  onLoadEnd,
  onArrival,
  isReusable,
}: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [ownTitle, setOwnTitle] = useState('');

  useEffect(() => {
    // Any window can send messages here, so only accept those from our own frame while it still shows the expected
    // page.
    const receive = ({ source, origin, data }: MessageEvent) => {
      if (!source || source !== frame.current?.contentWindow) return;
      if ([pageOrigin(uri), ...trustedOrigins].includes(origin)) onMessage?.({ data, origin });
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [uri, trustedOrigins, onMessage]);

  /** The answer to a request that was sent while the frame loads. */
  const early = useRef<Promise<Loaded>>(undefined);
  useEffect(() => {
    if (isReusable) early.current = checkArrival(uri);
  }, [uri, isReusable]);

  async function judge() {
    onLoadEnd?.();
    if (!onArrival) return;
    const checking = early.current ?? checkArrival(uri);
    // The frame loads again when the member follows a link in it.
    early.current = undefined;
    const { arrival, response } = await checking;
    if (!frame.current?.isConnected) return;
    onArrival(arrival);
    const title = response && (await titleOf(response));
    if (title) setOwnTitle(title);
  }

  return (
    <iframe
      ref={lasting(frame)}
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
