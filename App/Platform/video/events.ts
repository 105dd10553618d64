import { createListeners } from '../listeners';
import type { VideoClient, VideoEvent, VideoEvents } from './client.types';

/** The events of a video client, whichever service it uses. */
export function createVideoEvents() {
  const all = createListeners<{ name: VideoEvent; event: unknown }>();
  const tell = <Name extends VideoEvent>(name: Name, event: VideoEvents[Name]) => all.tell({ name, event });
  const on: VideoClient['on'] = (wanted, handler) => {
    all.add(({ name, event }) => name === wanted && handler(event as never));
  };
  return { on, tell };
}
