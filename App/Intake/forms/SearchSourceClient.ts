import { createHttpClient } from '@tessarin/http';
import { listOf, number, record, type Shape, text } from '@tessarin/shape';
import { mayGetToken } from '../../Services/extraProps';
import type { ChoiceId } from './choiceGroups';

const TIMEOUT_MILLISECONDS = 20_000;

const choiceId: Shape<ChoiceId> = (value) => text(value) ?? number(value);
const answer = record({}, { results: listOf(choiceId) });

/** Searches with the service that a question names. That may be any address, so only trusted ones get the token. */
export const SearchSourceClient = {
  create({ accessToken }: { accessToken: string | null }, source: string) {
    return {
      async search(query: string): Promise<ChoiceId[]> {
        const url = new URL(source);
        url.searchParams.set('query', query);
        const headers: Record<string, string> =
          accessToken && mayGetToken(url) ? { Authorization: `Bearer ${accessToken}` } : {};
        const client = createHttpClient({ baseURL: url.origin, headers, timeout: TIMEOUT_MILLISECONDS });
        const { ok, problem, data } = await client.get(url.href);
        if (!ok) throw problem;
        return answer(data)?.results ?? [];
      },
    };
  },
};
