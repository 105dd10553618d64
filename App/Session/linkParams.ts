import { blankSecrets } from '../Core/blankSecrets';
import { parseQuery } from '../Core/queryParams';
import { appInfo } from '../Platform/appInfo';

type Params = Record<string, unknown>;

const ownScheme = new RegExp(`${appInfo.scheme}://`, 'gi');

/**
 * Splits "https://example.org/a/b?c=d#e" into "/a/b" and { c: "d" }. If a parameter appears twice, the last value
 * counts.
 */
function readAddress(address: string): { pathname: string; query: Params } {
  const [beforeFragment = ''] = address.split('#');
  const [place = '', ...query] = beforeFragment.split('?');
  return {
    pathname: place.replace(/^[a-z][a-z\d+.-]*:\/\/[^/]*/i, ''),
    query: Object.fromEntries([...parseQuery(query.join('?'))].map(([name, values]) => [name, values.at(-1)])),
  };
}

/** The path and parameters of a link. Links of another kind have a whole address as a parameter, which is read too. */
export function parseBranchParams(params: Params): { path: string; props: Params } {
  // If a web page has escaped the link's "&", all names but the first start with "amp;".
  const named = Object.entries(params).map(([name, value]) => [name.replace(/^amp;/, ''), value]);
  const { $deeplink_path, ...others }: Params = Object.fromEntries(named);
  const address = others['+non_branch_link'];
  const { pathname, query } = readAddress(typeof address === 'string' ? address.replace(ownScheme, '') : '');
  const path = typeof $deeplink_path === 'string' && $deeplink_path ? $deeplink_path : pathname;
  return { path: path.replace(/^\/|\/$/g, ''), props: { ...others, ...query } };
}

/**
 * The parameters that analytics may receive. Tokens and enrolment codes are removed, also from addresses among them.
 */
export function reportedParams({ token: _, code: __, ...params }: Params): Params {
  const texts = Object.entries(params).filter(([, value]) => typeof value !== 'object');
  return Object.fromEntries(
    texts.map(([name, value]) => [name, typeof value === 'string' ? blankSecrets(value) : value]),
  );
}
