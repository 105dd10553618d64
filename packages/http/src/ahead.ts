import type { HttpResponse } from './index';

const LASTS_MILLISECONDS = 10_000;

type Early = { askedAt: number; answer: Promise<HttpResponse> };

/** What has been asked for ahead, by the whole request: another token gets none of it. */
const early = new Map<string, Early>();

let isAhead = false;

/**
 * Sends requests before anybody needs them, side by side. Whoever sends the same request next gets the answer, once, if it
 * is a good one and still fresh. Of each call only what is sent before its first `await` counts.
 */
export function askAhead(calls: readonly (() => Promise<unknown>)[]): void {
  isAhead = true;
  // A failure is for whoever asks in earnest.
  for (const call of calls) call().catch(() => {});
  isAhead = false;
}

/** What nobody has come for must not answer later, when something may have changed. */
export const forgetAhead = () => early.clear();

const timeLeft = ({ askedAt }: Early) => askedAt + LASTS_MILLISECONDS - Date.now();

async function answerOf(request: Early): Promise<HttpResponse | undefined> {
  const tooLate = new Promise<undefined>((resolve) => void setTimeout(resolve, timeLeft(request)));
  const answer = await Promise.race([request.answer, tooLate]);
  // A device that slept has not counted the time.
  return answer?.ok && timeLeft(request) > 0 ? answer : undefined;
}

/** Sends a reading request, unless its answer is here or on its way. */
export async function orAhead(name: string, send: () => Promise<HttpResponse>): Promise<HttpResponse> {
  if (isAhead) {
    const answer = send();
    early.set(name, { askedAt: Date.now(), answer });
    return answer;
  }
  const request = early.get(name);
  early.delete(name);
  return (request && (await answerOf(request))) || send();
}
