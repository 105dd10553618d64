import type { HttpResponse } from './index';

const LASTS_MILLISECONDS = 10_000;

type Early = { askedAt: number; answer: Promise<HttpResponse> };

/** Preloaded answers. The key is the whole request with its token, so that other members never get them. */
const early = new Map<string, Early>();

let isAhead = false;

/**
 * Sends requests before their answers are needed. The next identical request gets the answer, once, if it was
 * successful and is still fresh. Only requests that a call sends before its first `await` are preloaded.
 */
export function askAhead(calls: readonly (() => Promise<unknown>)[]): void {
  isAhead = true;
  // Ignore failures here: the next identical request is sent again.
  for (const call of calls) call().catch(() => {});
  isAhead = false;
}

/** Drops unused answers, which may be outdated after a change. */
export const forgetAhead = () => early.clear();

const timeLeft = ({ askedAt }: Early) => askedAt + LASTS_MILLISECONDS - Date.now();

async function answerOf(request: Early): Promise<HttpResponse | undefined> {
  const tooLate = new Promise<undefined>((resolve) => void setTimeout(resolve, timeLeft(request)));
  const answer = await Promise.race([request.answer, tooLate]);
  // Timers stop while a device sleeps, so check the time again.
  return answer?.ok && timeLeft(request) > 0 ? answer : undefined;
}

/** Sends a GET request, unless its answer was preloaded. */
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
