import type { FastifyInstance } from 'fastify';

/**
 * Operations that the clients offer and the app never calls, a line each. All get the same answer and stand in the request
 * log, so that one can see what such a client sends.
 */
export function answerEmpty(app: FastifyInstance, operations: string): void {
  for (const operation of operations.trim().split('\n')) {
    const [method = '', url = ''] = operation.trim().split(' ');
    app.route({ method, url, handler: async () => ({ data: {}, items: [] }) });
  }
}
