import type { LinkEvent } from './deepLinks.types';

/**
 * Links of the deep-link service contain their destination as a parameter. For other links, the address itself is the
 * destination.
 */
export function linkEventOf(url: string): LinkEvent {
  const query = url.split('#')[0]?.split('?')[1] ?? '';
  const params = Object.fromEntries(new URLSearchParams(query));
  return { params: '$deeplink_path' in params ? params : { '+non_branch_link': url } };
}
