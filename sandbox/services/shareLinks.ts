import { originOf } from '../addresses';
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

/**
 * The deep-link service. It leads browsers to the app with only the number of the click, for which the service's
 * package then fetches the link's parameters.
 */
export const shareLinks: Service = (app) => {
  const clicks = new Map<string, object>();

  // The link of an edition of the app. The sandbox has only one edition.
  app.get('/links/:edition/app', async (_, reply) => reply.redirect('/'));
  app.get('/links/:code', async (request, reply) => {
    const route = routes[(request.params as { code: string }).code] ?? refuse(404, 'no such link');
    const click = String(clicks.size + 1);
    clicks.set(click, {
      ...(request.query as object),
      $deeplink_path: route,
      '~referring_link': `${originOf(request)}${request.url}`,
      '+clicked_branch_link': true,
    });
    return reply.redirect(`/?_branch_match_id=${click}`);
  });

  app.post('/v1/open', async (request) => {
    const form = new URLSearchParams(String(request.body));
    if (!form.get('branch_key')) return refuse(400, 'branch_key');
    return { session_id: '1', data: JSON.stringify(clicks.get(form.get('link_identifier') ?? '') ?? {}) };
  });
  // The package asks which banner to show above the page. There is none.
  app.post('/v1/pageview', async () => ({}));
};
