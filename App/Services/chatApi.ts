import { createHttpClient, formFile, type HttpResponse, type Problem, segment } from '@tessarin/http';
import { AppConfig } from '../Config/AppConfig';
import { clock } from '../Platform/clock';
import { camelCaseKeys } from './camelCaseKeys';
import type {
  ChannelMember,
  ChatUser,
  FileInfo,
  PickedFile,
  PostList,
  WireChannel,
  WireMembership,
  WirePost,
} from './chatRecords';
import { resolveExtraProps } from './extraProps';
import { memberHeaders } from './memberHeaders';

/** An answer that was not good. Its name says what went wrong, "TIMEOUT_ERROR" for one; it has no message. */
export class RequestError extends Error {
  constructor(problem: Problem = 'UNKNOWN_ERROR') {
    super();
    this.name = problem;
  }
}

/** An empty answer is a failure too: read as "nothing new", it would hide messages. */
function bodyOf<Body>({ ok, problem, data }: HttpResponse<Body>): Body {
  if (!ok || !data) throw new RequestError(problem);
  return data;
}

const getBaseRoute = () => 'api/v4';
const getUsersRoute = () => `${getBaseRoute()}/users`;
const getUserRoute = (userId: string) => `${getUsersRoute()}/${segment(userId)}`;
const getChannelsRoute = () => `${getBaseRoute()}/channels`;
const getChannelRoute = (channelId: string) => `${getChannelsRoute()}/${segment(channelId)}`;
const getFilesRoute = () => `${getBaseRoute()}/files`;
const getPostsRoute = () => `${getBaseRoute()}/posts`;
const getTeamChannelsRoute = (teamId: string) => `${getUserRoute('me')}/teams/${segment(teamId)}/channels`;

function buildQueryString(params: Record<string, string | number>): string {
  const pairs = Object.entries(params).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return pairs.length ? `?${pairs.join('&')}` : '';
}

type Flags = Record<string, unknown>;

/** The body of a new post. Its `localId` tells the app, when the post comes back, which waiting bubble it was. */
function getUserPost(
  channel_id: string,
  message: string,
  file_ids: string[] | null | undefined,
  deviceId: string,
  localId: number,
  answer?: unknown,
  flags?: Flags | null,
  payload?: unknown,
) {
  return {
    channel_id,
    message,
    props: {
      sender: 'mobile_app',
      ...flags,
      deviceId,
      localId,
      ...(answer ? { answer: typeof answer === 'string' ? answer : JSON.stringify(answer) } : undefined),
      ...(payload ? { payload } : undefined),
    },
    file_ids: file_ids ?? [],
  };
}

/** What a phone tells of a file that it sends. */
const getFileData = ({ fileUri, fileType, fileName }: PickedFile) => ({
  uri: fileUri,
  type: fileType,
  name: fileName || `${clock.now()}.${fileType?.startsWith('image') ? 'jpg' : 'pdf'}`,
});

function getFileFormData(channelId: string, picked: PickedFile): FormData {
  const form = new FormData();
  form.append('files', picked.file ?? formFile(getFileData(picked)));
  form.append('channel_id', channelId);
  return form;
}

function withoutDeleted({ order = [], posts = {} }: PostList): PostList {
  return {
    order: order.filter((id) => !posts[id]?.delete_at),
    posts: Object.fromEntries(Object.entries(posts).filter(([, post]) => !post.delete_at)),
  };
}

/** Where the chat server keeps a person's picture. Loading it takes the member's token. */
export const buildAvatarUrl = (userId: string) =>
  `${AppConfig.MATTERMOST_API_URL}/api/v4/users/${segment(userId)}/image`;

/** The chat server. Reads reject with a `RequestError`; creating a post always resolves with the answer. */
export const MattermostApi = {
  create: (accessToken: string | null, baseURL = AppConfig.MATTERMOST_API_URL) => {
    const headers = { 'Cache-Control': 'no-cache', ...memberHeaders(accessToken) };
    const api = createHttpClient({ baseURL, headers, timeout: 15000 });

    const getPostList = async (channelId: string, query: Record<string, string | number>) =>
      bodyOf(await api.get<PostList>(`${getChannelRoute(channelId)}/posts${buildQueryString(query)}`));

    return {
      getBaseRoute,
      getUsersRoute,
      getUserRoute,
      getChannelsRoute,
      getChannelRoute,
      getFilesRoute,
      getPostsRoute,
      buildQueryString,
      getUserPost,
      getFileData,
      getFileFormData,

      getMe: async () => bodyOf(await api.get<ChatUser>(getUserRoute('me'))),

      getMyChannels: async (teamId: string) => bodyOf(await api.get<WireChannel[]>(getTeamChannelsRoute(teamId))),

      getMyChannelsMembers: async (teamId: string) =>
        bodyOf(await api.get<WireMembership[]>(`${getTeamChannelsRoute(teamId)}/members`)),

      getMyChannelMembers: async (channelId: string) =>
        camelCaseKeys(bodyOf(await api.get(`${getChannelRoute(channelId)}/members`))) as ChannelMember[],

      viewMyChannel: async (channel_id: string) => {
        const { ok, problem, data } = await api.post(`${getChannelsRoute()}/members/me/view`, { channel_id });
        if (!ok) throw new RequestError(problem);
        return data;
      },

      getPosts: async (channelId: string, { limit = 0 }: { limit?: number } = {}) =>
        resolveExtraProps(await getPostList(channelId, { page: 0, per_page: limit > 0 ? limit : 60 }), accessToken),

      getPostsBeforePostId: async (channelId: string, before: string, per_page = 60) =>
        resolveExtraProps(await getPostList(channelId, { before, page: 0, per_page }), accessToken),

      getPostsSince: async (channelId: string, since: number) =>
        resolveExtraProps(withoutDeleted(await getPostList(channelId, { since })), accessToken),

      createUserPost: (...post: Parameters<typeof getUserPost>) =>
        api.post<WirePost>(getPostsRoute(), getUserPost(...post)),

      uploadFile: async (channelId: string, picked: PickedFile) =>
        bodyOf(await api.post<{ file_infos: FileInfo[] }>(getFilesRoute(), getFileFormData(channelId, picked))),

      getPublicUrl: async ({ fileId }: { fileId: string }) =>
        bodyOf(await api.get<{ link: string }>(`${getFilesRoute()}/${segment(fileId)}/link`)).link,

      getPostFileInfo: async ({ postId }: { postId: string }) =>
        bodyOf(await api.get<FileInfo[]>(`${getPostsRoute()}/${segment(postId)}/files/info`)),
    };
  },
};
