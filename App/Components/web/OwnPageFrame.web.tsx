import { type CSSProperties, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { OwnPageFrameProps } from './OwnPageFrame.types';

/** Where a browser says that a page without an address is. */
const OWN_ADDRESS = 'about:srcdoc';

/** A page of the app itself, in a frame. What it is told is for nobody else: no other window, and no page that follows it. */
export function OwnPageFrame({ ref, title, html, onMessage, onLoadEnd }: OwnPageFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);

  /** The frame's window, as long as it shows our page. Of a page from elsewhere it does not even tell the address. */
  function ownWindow(): Window | undefined {
    const inside = frame.current?.contentWindow;
    try {
      return inside?.location.href === OWN_ADDRESS ? inside : undefined;
    } catch {
      return undefined;
    }
  }

  const receiveMessage = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    if (source && source === ownWindow() && origin === globalThis.location.origin) onMessage(data);
  });
  useEffect(() => {
    const receive = (event: MessageEvent) => receiveMessage(event);
    globalThis.addEventListener('message', receive);
    return () => globalThis.removeEventListener('message', receive);
  }, []);

  useImperativeHandle(ref, () => ({
    post(message) {
      const inside = ownWindow();
      inside?.postMessage(message, globalThis.location.origin);
      return inside !== undefined;
    },
  }));

  return (
    <iframe
      ref={frame}
      srcDoc={html}
      title={title}
      // With its real origin the page can be told apart from one that the frame has moved to.
      sandbox="allow-scripts allow-same-origin"
      onLoad={onLoadEnd}
      style={frameStyle}
    />
  );
}

const frameStyle: CSSProperties = { border: 0, width: '100%', height: '100%', boxSizing: 'border-box' };
