import { flag, number, oneOf, record, text } from '@tessarin/shape';
import type { PageMessage } from '../../Components/web/WebFrame.types';

const playerEvent = record(
  { trigger: oneOf('play', 'progress', 'fullscreen', 'chromecast') },
  {
    /** What is measured, and its value. */
    type: text,
    value: (value: unknown) => number(value) ?? text(value),
    open: flag,
    url: text,
    title: text,
    poster: text,
  },
);

export type CmsPlayerEvent = NonNullable<ReturnType<typeof playerEvent>>;

/** Reads a message from the content service's player. */
export function readPlayerEvent({ data }: PageMessage): CmsPlayerEvent | undefined {
  try {
    const event = playerEvent(JSON.parse(String(data)));
    return event?.trigger === 'progress' && !event.type ? undefined : event;
  } catch {
    return undefined;
  }
}
