import { type Exchange, observeRequests } from '@tessarin/http';
import { AppConfig } from '../../Config/AppConfig';
import { clock } from '../../Platform/clock';
import { blankSecrets } from '../blankSecrets';

const MOST_ENTRIES = 500;

export type LoggedRequest = Exchange & { id: number; endedAt: number };

let entries: readonly LoggedRequest[] = [];
let count = 0;
let isRecording = false;
const listeners = new Set<() => void>();

function replaceEntries(next: readonly LoggedRequest[]): void {
  entries = next;
  for (const listener of listeners) listener();
}

/** Starts recording requests. Builds without the debug menu record nothing. */
export function recordRequests(): void {
  if (isRecording) return;
  isRecording = true;
  observeRequests((exchange) => {
    if (!AppConfig.ENABLE_DEBUG_MENU) return;
    const entry = { ...exchange, url: blankSecrets(exchange.url), id: count++, endedAt: clock.now() };
    replaceEntries([entry, ...entries].slice(0, MOST_ENTRIES));
  });
}

/** The recorded requests, newest first. */
export const networkLog = {
  entries: () => entries,
  clear: () => replaceEntries([]),
  onChange(listener: () => void): () => void {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
