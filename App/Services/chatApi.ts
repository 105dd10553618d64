import { createHttpClient, formFile, type HttpResponse, type Problem, segment } from '@tessarin/http';
import { read, record, type Shape, text } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import { clock } from '../Platform/clock';
import { camelCaseKeys } from './camelCaseKeys';
import {
  channelList,
  channelMembers,
  chatUser,
  fileInfos,
  membershipList,
  type PickedFile,
  type PostList,
  postList,
  uploadResult,
  wirePost,
} from './chatRecords';
import { resolveExtraProps } from './extraProps';
import { memberHeaders } from './memberHeaders';
import { UPLOAD_MILLISECONDS } from './uploadPicture';

/** A failed request. Its name is the problem, for example "TIMEOUT_ERROR"; it has no message. */
export class RequestError extends Error {
  constructor(problem: Problem = 'UNKNOWN_ERROR') {
    super();
    this.name = problem;
  }
}

/** An empty answer counts as a failure, because the app would read it as "nothing new" and hide messages. */
function bodyOf<Body>({ ok, problem, data }: HttpResponse, shape: Shape<Body>): Body {
  if (!ok || !data) throw new RequestError(problem);
  return read(shape, data);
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

/**
 * The body of a new post. When the server sends the post back, its `localId` tells the app which waiting bubble to
 * replace.
 */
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
    // If the request is sent again with the same id, the server returns the existing post instead of creating another
    // one.
    pending_post_id: `${deviceId}:${localId}`,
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

/** Describes a file to upload, in the form that React Native expects. */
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

/** The address of a person's picture on the chat server. Loading it requires the member's token. */
export const buildAvatarUrl = (userId: string) =>
  `${AppConfig.MATTERMOST_API_URL}/api/v4/users/${segment(userId)}/image`;

/**
 * The client of the chat server. Reading rejects with a `RequestError`; creating a post always resolves with the
 * response.
 */
export const MattermostApi = {
  create: (accessToken: string | null, baseURL = AppConfig.MATTERMOST_API_URL) => {
    const headers = { 'Cache-Control': 'no-cache', ...memberHeaders(accessToken) };
    const api = createHttpClient({ baseURL, headers, timeout: 15000 });

    async function getPostList(channelId: string, query: Record<string, string | number>): Promise<PostList> {
      const answer = await api.get(`${getChannelRoute(channelId)}/posts${buildQueryString(query)}`);
      const { order, posts } = bodyOf(answer, postList);
      return { order: order.filter((id) => Object.hasOwn(posts, id)), posts };
    }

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

      getMe: async () => bodyOf(await api.get(getUserRoute('me')), chatUser),

      getMyChannels: async (teamId: string) => bodyOf(await api.get(getTeamChannelsRoute(teamId)), channelList),

      getMyChannelsMembers: async (teamId: string) =>
        bodyOf(await api.get(`${getTeamChannelsRoute(teamId)}/members`), membershipList),

      getMyChannelMembers: async (channelId: string) =>
        bodyOf(await api.get(`${getChannelRoute(channelId)}/members`), (members) =>
          channelMembers(camelCaseKeys(members)),
        ),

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

      createUserPost: async (...post: Parameters<typeof getUserPost>) => {
        const answer = await api.post(getPostsRoute(), getUserPost(...post));
        return { ...answer, data: wirePost(answer.data) };
      },

      uploadFile: async (channelId: string, picked: PickedFile) => {
        const form = getFileFormData(channelId, picked);
        const answer = await api.post(getFilesRoute(), form, { timeout: UPLOAD_MILLISECONDS });
        return bodyOf(answer, uploadResult);
      },

      getPublicUrl: async ({ fileId }: { fileId: string }) =>
        bodyOf(await api.get(`${getFilesRoute()}/${segment(fileId)}/link`), record({ link: text })).link,

      getPostFileInfo: async ({ postId }: { postId: string }) =>
        bodyOf(await api.get(`${getPostsRoute()}/${segment(postId)}/files/info`), fileInfos),
    };
  },
};
