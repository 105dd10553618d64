import type { FastifyInstance, HTTPMethods } from 'fastify';

/**
 * Operations that the clients carry and the app never calls, each as "GET /path". They answer all alike: what matters is
 * that the request log shows how they were asked.
 */
export function answerUncalled(app: FastifyInstance, operations: string[]): void {
  for (const operation of operations) {
    const [method, url = ''] = operation.split(' ');
    app.route({ method: method as HTTPMethods, url, handler: async () => ({ data: {}, items: [] }) });
  }
}
