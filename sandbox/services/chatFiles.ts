import type { FastifyInstance, FastifyRequest } from 'fastify';
import { originOf } from '../addresses';
import { readForms, type SentForm } from '../forms';
import { refuse } from '../refuse';
import type { Sandbox } from '../sandbox';
import { portrait } from '../world/careTeam';
import { addFile, type ChatFile, chatUserOf } from '../world/chat/channels';
import { channelFor, chatUser } from './chatAccess';

/** Types that browsers may show. Other files could contain scripts, so they are only offered for download. */
const HARMLESS = /^(image\/(png|jpeg|gif|webp)|application\/pdf)$/;

const extensionOf = ({ name, type }: ChatFile) =>
  (/\.(\w+)$/.exec(name)?.[1] ?? type.split('/')[1] ?? '').toLowerCase();

const fileInfo = (file: ChatFile) => ({
  id: file.id,
  user_id: file.userId,
  name: file.name,
  extension: extensionOf(file),
  mime_type: file.type,
});

/** The person's picture, or their initials on a colour. */
function pictureOf({ world }: Sandbox, userId: string): string {
  const practitioner = world.careTeam.find(({ chatUserId }) => chatUserId === userId);
  const { given_name, family_name } = world.members.find((member) => chatUserOf(member) === userId)?.record ?? {};
  return practitioner?.picture ?? portrait(given_name ?? 'Care', family_name ?? 'Team', '#DD7146');
}

export function chatFiles(app: FastifyInstance, sandbox: Sandbox): void {
  readForms(app);

  app.post('/files', async (request, reply) => {
    const form = Object.fromEntries(Array.isArray(request.body) ? (request.body as SentForm) : []);
    const { id: channelId } = channelFor(sandbox, request, form.channel_id);
    const { files } = form;
    if (!(files instanceof Blob)) return refuse(400, 'files');
    const content = Buffer.from(await files.arrayBuffer());
    const file = addFile(sandbox.world.chat, {
      channelId,
      userId: chatUser(request),
      name: 'name' in files ? String(files.name) : 'file',
      type: files.type,
      read: async () => content,
    });
    return reply.code(201).send({ file_infos: [fileInfo(file)], client_ids: [] });
  });

  app.get('/posts/:postId/files/info', async (request) => {
    const { posts, files } = sandbox.world.chat;
    const post = posts.get((request.params as { postId: string }).postId) ?? refuse(404, 'no such post');
    channelFor(sandbox, request, post.channel_id);
    return (post.file_ids ?? []).flatMap((id) => {
      const file = files.get(id);
      return file ? [fileInfo(file)] : [];
    });
  });

  app.get('/files/:fileId/link', async (request: FastifyRequest) => {
    const { fileId } = request.params as { fileId: string };
    const { channelId, secret, name } = sandbox.world.chat.files.get(fileId) ?? refuse(404, 'no such file');
    channelFor(sandbox, request, channelId);
    const root = request.url.slice(0, request.url.indexOf('/api/v4/'));
    return { link: `${originOf(request)}${root}/files/${fileId}/${secret}/${encodeURIComponent(name)}` };
  });

  app.get('/users/:userId/image', async (request, reply) => {
    const [, content = ''] = pictureOf(sandbox, (request.params as { userId: string }).userId).split(',');
    return reply.type('image/svg+xml').send(Buffer.from(content, 'base64'));
  });
}

/** Links that work without a token for anyone who has them. */
export function publicFiles(app: FastifyInstance, sandbox: Sandbox): void {
  app.get('/files/:fileId/:secret/:name', async (request, reply) => {
    const { fileId, secret } = request.params as { fileId: string; secret: string };
    const file = sandbox.world.chat.files.get(fileId);
    if (!file || file.secret !== secret) return refuse(404, 'no such file');
    reply.header('X-Content-Type-Options', 'nosniff');
    if (!HARMLESS.test(file.type)) reply.header('Content-Disposition', 'attachment');
    return reply.type(HARMLESS.test(file.type) ? file.type : 'application/octet-stream').send(await file.read());
  });
}
