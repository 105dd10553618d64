import { type CSSProperties, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { lasting } from './lasting';
import type { OwnPageFrameProps } from './OwnPageFrame.types';

/** The address that browsers report for a page without one. */
const OWN_ADDRESS = 'about:srcdoc';

/**
 * Shows a page that is part of the app, in a frame. Its messages never reach another window, or a page to which the
 * frame has navigated.
 */
export function OwnPageFrame({ ref, title, html, onMessage, onLoadEnd }: OwnPageFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);

  /** The frame's window while it shows our page. For a page from another site, reading the address throws. */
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
      ref={lasting(frame)}
      srcDoc={html}
      title={title}
      // With `allow-same-origin`, our page can be distinguished from one to which the frame has navigated.
      sandbox="allow-scripts allow-same-origin"
      onLoad={onLoadEnd}
      style={frameStyle}
    />
  );
}

const frameStyle: CSSProperties = { border: 0, width: '100%', height: '100%', boxSizing: 'border-box' };
