import type { FastifyInstance } from 'fastify';

/** A request in the recorder. */
export type LoggedRequest = {
  at: number;
  method: string;
  path: string;
  query: Record<string, unknown>;
  headers: Record<string, unknown>;
  body: unknown;
  status: number;
};

type Kind = 'analytics' | 'survey' | 'errors' | 'requests';

/** Keeps everything that the app reports, in order of arrival, for tests and developers. */
export class Recorder {
  private readonly kept: Record<Kind, unknown[]> = { analytics: [], survey: [], errors: [], requests: [] };

  add(kind: 'requests', entry: LoggedRequest): void;
  add(kind: Exclude<Kind, 'requests'>, entry: unknown): void;
  add(kind: Kind, entry: unknown): void {
    const list = this.kept[kind];
    list.push(entry);
    if (list.length > 10_000) list.shift();
  }

  clear(): void {
    for (const list of Object.values(this.kept)) list.length = 0;
  }

  routes(app: FastifyInstance): void {
    for (const kind of Object.keys(this.kept) as Kind[]) {
      app.get(`/recorder/${kind}`, async () => this.kept[kind]);
      app.delete(`/recorder/${kind}`, async () => {
        this.kept[kind].length = 0;
        return {};
      });
    }
  }
}
