import type { FastifyRequest } from 'fastify';
import { memberOf } from '../bearer';
import { refuse } from '../refuse';
import type { Sandbox } from '../sandbox';
import { type Channel, type ChatPost, chatUserOf } from '../world/chat/channels';

/** The chat server knows members by names of its own. */
export const chatUser = (request: FastifyRequest) => chatUserOf(memberOf(request));

/** Members reach only the channels that they are in. */
export function channelFor({ world }: Sandbox, request: FastifyRequest, id: unknown): Channel {
  const channel = world.chat.channels.get(String(id)) ?? refuse(404, 'no such channel');
  return channel.seen.has(chatUser(request)) ? channel : refuse(403, 'the channel of somebody else');
}

/** Posts name sources beside the other services of a region; only whoever reads a post knows how to reach them. */
export function readable(post: ChatPost, region: string): ChatPost {
  const addresses = ['extra_props_source', 'search_source', 'resource', 'image_source'].flatMap((name) => {
    const path = post.props[name];
    return typeof path === 'string' && path.startsWith('/') ? [[name, `${region}${path}`]] : [];
  });
  return addresses.length > 0 ? { ...post, props: { ...post.props, ...Object.fromEntries(addresses) } } : post;
}
