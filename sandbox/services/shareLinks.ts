import { refuse } from '../refuse';
import type { Service } from '../sandbox';

/** The ids of the short links in the app's settings, in English and French, and the screen that each opens. */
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

/** The deep-link service, which redirects shared links to the app with all their parameters. */
export const shareLinks: Service = (app) => {
  // The link of an edition of the app. The sandbox has only one edition.
  app.get('/links/:edition/app', async (_, reply) => reply.redirect('/'));
  app.get('/links/:code', async (request, reply) => {
    const route = routes[(request.params as { code: string }).code] ?? refuse(404, 'no such link');
    const [, query = ''] = request.url.split('?');
    return reply.redirect(`/?$deeplink_path=${route}&${query}`);
  });
};
