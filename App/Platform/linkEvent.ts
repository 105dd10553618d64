import type { LinkEvent } from './deepLinks.types';

/** Links of the deep-link service name their destination in a parameter; of any other, the address itself is read. */
export function linkEventOf(url: string): LinkEvent {
  const query = url.split('#')[0]?.split('?')[1] ?? '';
  const params = Object.fromEntries(new URLSearchParams(query));
  return { params: '$deeplink_path' in params ? params : { '+non_branch_link': url } };
}
