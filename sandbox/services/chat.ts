import type { FastifyInstance, FastifyRequest } from 'fastify';
import { originOf } from '../addresses';
import { memberOf, needToken } from '../bearer';
import { bodyOf, textOf } from '../query';
import { refuse } from '../refuse';
import type { Sandbox, Service } from '../sandbox';
import { type ChatPost, changedSince, channelsOf, postsOf, view, write } from '../world/chat/channels';
import { memberWrote } from '../world/chat/conversation';
import { channelFor, chatUser, readable } from './chatAccess';
import { chatFiles, publicFiles } from './chatFiles';
import { chatSocket } from './chatSocket';
import { chatSources } from './chatSources';

const MOST_POSTS = 1000;

function numberIn(request: FastifyRequest, name: string, fallback: number): number {
  const value = Number(textOf(request, name) ?? fallback);
  return Number.isInteger(value) && value >= 0 ? value : refuse(400, name);
}

function channelRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  const mine = (request: FastifyRequest) => channelsOf(sandbox.world.chat, chatUser(request));

  app.get('/users/me', async (request) => ({ id: chatUser(request), props: { team_id: 't1' } }));

  app.get('/users/me/teams/:teamId/channels', async (request) =>
    mine(request).map(({ id, header, posts }) => ({
      id,
      header,
      total_msg_count: posts.length,
      update_at: posts.at(-1)?.create_at ?? 0,
    })),
  );

  app.get('/users/me/teams/:teamId/channels/members', async (request) =>
    mine(request).map(({ id, seen }) => ({
      channel_id: id,
      user_id: chatUser(request),
      last_viewed_at: seen.get(chatUser(request)),
    })),
  );

  app.get('/channels/:channelId/members', async (request) => {
    const { seen } = channelFor(sandbox, request, (request.params as { channelId: string }).channelId);
    return [...seen].map(([user_id, last_viewed_at]) => ({ user_id, last_viewed_at }));
  });

  app.post('/channels/members/me/view', async (request) => {
    const { id } = channelFor(sandbox, request, bodyOf<{ channel_id: string }>(request).channel_id);
    view(sandbox.world.chat, id, chatUser(request));
    return { status: 'OK' };
  });
}

function postRoutes(app: FastifyInstance, sandbox: Sandbox, prefix: string): void {
  app.get('/channels/:channelId/posts', async (request) => {
    const channel = channelFor(sandbox, request, (request.params as { channelId: string }).channelId);
    const listed = (posts: ChatPost[]) => ({
      order: posts.map(({ id }) => id),
      posts: Object.fromEntries(posts.map((post) => [post.id, readable(post, originOf(request) + prefix)])),
    });
    if (textOf(request, 'since')) return listed(changedSince(channel, numberIn(request, 'since', 0)));
    const nextId = textOf(request, 'before');
    const next = nextId ? (channel.posts.find(({ id }) => id === nextId) ?? refuse(404, 'no such post')) : undefined;
    const page = numberIn(request, 'page', 0);
    const perPage = Math.min(numberIn(request, 'per_page', 60), MOST_POSTS);
    return listed(postsOf(channel, { before: next?.create_at, page, perPage }));
  });

  app.post('/posts', async (request, reply) => {
    const { world } = sandbox;
    const { channel_id, message, props = {}, file_ids = [], pending_post_id } = bodyOf<ChatPost>(request);
    const userId = chatUser(request);
    const channel = channelFor(sandbox, request, channel_id);
    if (typeof message !== 'string') return refuse(400, 'message');
    if (typeof props !== 'object' || props === null || Array.isArray(props)) return refuse(400, 'props');
    const known = channel.posts.find((post) => post.user_id === userId && post.pending_post_id === pending_post_id);
    if (pending_post_id && known) return reply.code(201).send(known);
    const isReady = (id: unknown) => {
      const file = world.chat.files.get(String(id));
      return file?.channelId === channel.id && file.userId === userId;
    };
    if (!Array.isArray(file_ids) || !file_ids.every(isReady)) return refuse(400, 'file_ids');

    const post = write(world.chat, channel.id, {
      userId,
      message,
      props,
      fileIds: file_ids,
      pendingId: pending_post_id,
    });
    const episode = world.episodes.find(({ id }) => id === channel.id);
    if (episode) memberWrote(world, memberOf(request), episode, post);
    return reply.code(201).send(post);
  });
}

/** The chat server: channels, posts and files over HTTP, and events over a websocket. */
export const chat: Service = (app, sandbox, region) => {
  publicFiles(app, sandbox);
  chatSources(app, region);
  chatSocket(app, sandbox, region);
  app.register(
    async (scope) => {
      needToken(scope, sandbox);
      channelRoutes(scope, sandbox);
      postRoutes(scope, sandbox, `/${region}`);
      chatFiles(scope, sandbox);
    },
    { prefix: '/api/v4' },
  );
};
