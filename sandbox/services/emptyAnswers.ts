import type { FastifyInstance } from 'fastify';

/**
 * Operations that the clients offer but the app never calls, one in each line. They all return the same answer, and the
 * request log shows what a client sends.
 */
export function answerEmpty(app: FastifyInstance, operations: string): void {
  for (const operation of operations.trim().split('\n')) {
    const [method = '', url = ''] = operation.trim().split(' ');
    app.route({ method, url, handler: async () => ({ data: {}, items: [] }) });
  }
}
