import { refuse } from '../refuse';
import type { Service } from '../sandbox';

/** The short links of the configuration, in English and in French, and the screen that each one opens. */
const routes: Readonly<Record<string, string>> = {
  U0rBjArIjob: 'cmsScreen',
  yZM4TlqIjob: 'cmsScreen',
  oV6NimlIjob: 'cmsVideoScreen',
  MFSiZ2jIjob: 'cmsVideoScreen',
  GiHTIuoIjob: 'cmsAudioScreen',
  tutP2tpIjob: 'cmsAudioScreen',
  '7WAdDbFBFnb': 'wcChallenge',
  ZTUz3rHBFnb: 'wcChallenge',
  '6oin546qasb': 'habitDetailScreen',
  PoLH0q8qasb: 'habitDetailScreen',
  hl5cGQQTMpb: 'healthTrackerSettings',
  mDaLxoaD2Cb: 'healthTrackerSettings',
};

/** The deep-link service: whoever follows a shared link gets to the app, with all that the link has to say. */
export const shareLinks: Service = (app) => {
  // The link of an edition. They are all one here.
  app.get('/links/:edition/app', async (_, reply) => reply.redirect('/'));
  app.get('/links/:code', async (request, reply) => {
    const route = routes[(request.params as { code: string }).code] ?? refuse(404, 'no such link');
    const [, query = ''] = request.url.split('?');
    return reply.redirect(`/?$deeplink_path=${route}&${query}`);
  });
};
