import { createHttpClient } from '@tessarin/http';
import { isRecord } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import type { PostList, PostProps, ResolvedPostList, WirePost } from './chatRecords';

/** Set by the debug tools to make every source fail. */
export let disableRequests = false;

export function toggleDisableExtraPropsSourceRequests(): boolean {
  disableRequests = !disableRequests;
  return disableRequests;
}

const parse = (location: string | URL): URL | undefined => {
  try {
    return new URL(location);
  } catch {
    return undefined;
  }
};

export const urlIsHttps = (location: string | URL) => parse(location)?.protocol === 'https:';

/** Whether the host is one of ours, which may receive the member's token. */
export function urlMatchesAuthWhitelist(location: string | URL): boolean {
  const host = parse(location)?.hostname;
  return Boolean(host) && (AppConfig.EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST ?? []).some((ending) => host?.endsWith(ending));
}

/** The author of a post chooses the address, so the token is sent only over HTTPS and only to our own hosts. */
export const mayGetToken = (url: URL) =>
  urlIsHttps(url) && urlMatchesAuthWhitelist(url) && !url.username && !url.password;

async function fetchSource(source: string, accessToken?: string | null): Promise<Record<string, unknown>> {
  // Check and request the same parsed address: if the text were parsed twice, the two results could name different
  // hosts.
  const url = parse(source);
  if (!url || !/^https?:$/.test(url.protocol)) throw new Error('Failed to resolve extra_props_source');
  const headers: Record<string, string> = { 'Content-Type': 'application/json' };
  if (accessToken && mayGetToken(url)) headers.Authorization = `Bearer ${accessToken}`;
  const client = createHttpClient({ baseURL: url.origin, headers, timeout: 15000 });
  const { ok, data } = await client.get(url.href);
  if (!ok || !isRecord(data) || disableRequests) throw new Error('Failed to resolve extra_props_source');
  return data;
}

async function resolvePost(post: WirePost, accessToken?: string | null): Promise<WirePost> {
  if (!post.props?.extra_props_source) return post;
  const { extra_props_source, ...own } = post.props;
  let props: PostProps;
  try {
    props = { ...own, ...(await fetchSource(extra_props_source, accessToken)) };
    for (const mark of ['extra_props_source', 'missingData', 'missingDataReason']) delete props[mark];
  } catch (error) {
    props = { ...own, missingData: true, missingDataReason: error instanceof Error ? error.message : String(error) };
  }
  return { ...post, props };
}

/**
 * Fetches the props that some posts keep at another address. If that fails, it marks the post and the list, and the
 * conversation offers to try again.
 */
export async function resolveExtraProps<List extends PostList>(
  list?: List | null,
  accessToken?: string | null,
): Promise<List & ResolvedPostList> {
  const given = list ?? ({} as List);
  if (!given.posts) return { ...given, missingData: false };
  const { posts } = given;
  const resolved = await Promise.all(
    Object.entries(posts).map(async ([id, post]) => [id, await resolvePost(post, accessToken)] as const),
  );
  const missingData = resolved.some(([id, post]) => post !== posts[id] && post.props?.missingData === true);
  return { ...given, posts: Object.fromEntries(resolved), missingData };
}
