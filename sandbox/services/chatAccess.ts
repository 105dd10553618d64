import type { FastifyRequest } from 'fastify';
import { memberOf } from '../bearer';
import { refuse } from '../refuse';
import type { Sandbox } from '../sandbox';
import { type Channel, type ChatPost, chatUserOf } from '../world/chat/channels';

/** The chat server has its own ids for members. */
export const chatUser = (request: FastifyRequest) => chatUserOf(memberOf(request));

/** The channel with this id. Members can only use channels that they belong to. */
export function channelFor({ world }: Sandbox, request: FastifyRequest, id: unknown): Channel {
  const channel = world.chat.channels.get(String(id)) ?? refuse(404, 'no such channel');
  return channel.seen.has(chatUser(request)) ? channel : refuse(403, 'not in this channel');
}

/** Posts contain paths of other services. This adds the address at which the reader reaches them. */
export function readable(post: ChatPost, region: string): ChatPost {
  const addresses = ['extra_props_source', 'search_source', 'resource', 'image_source'].flatMap((name) => {
    const path = post.props[name];
    return typeof path === 'string' && path.startsWith('/') ? [[name, `${region}${path}`]] : [];
  });
  return addresses.length > 0 ? { ...post, props: { ...post.props, ...Object.fromEntries(addresses) } } : post;
}
