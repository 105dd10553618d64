import { blankSecrets } from '../Core/blankSecrets';
import { parseQuery } from '../Core/queryParams';
import { appInfo } from '../Platform/appInfo';

type Params = Record<string, unknown>;

const ownScheme = new RegExp(`${appInfo.scheme}://`, 'gi');

/** "https://example.org/a/b?c=d#e" as "/a/b" and { c: "d" }. Of a parameter that comes twice, the last value counts. */
function readAddress(address: string): { pathname: string; query: Params } {
  const [beforeFragment = ''] = address.split('#');
  const [place = '', ...query] = beforeFragment.split('?');
  return {
    pathname: place.replace(/^[a-z][a-z\d+.-]*:\/\/[^/]*/i, ''),
    query: Object.fromEntries([...parseQuery(query.join('?'))].map(([name, values]) => [name, values.at(-1)])),
  };
}

/** Where a link leads, and what it brings: its parameters, and those in the address of a link of another kind. */
export function parseBranchParams(params: Params): { path: string; props: Params } {
  // Links whose "&" was written for a web page arrive with "amp;" before each name.
  const named = Object.entries(params).map(([name, value]) => [name.replace(/^amp;/, ''), value]);
  const { $deeplink_path, ...others }: Params = Object.fromEntries(named);
  const address = others['+non_branch_link'];
  const { pathname, query } = readAddress(typeof address === 'string' ? address.replace(ownScheme, '') : '');
  const path = typeof $deeplink_path === 'string' && $deeplink_path ? $deeplink_path : pathname;
  return { path: path.replace(/^\/|\/$/g, ''), props: { ...others, ...query } };
}

/** What analytics may know of a link. A token or an enrolment code can also stand in an address among the parameters. */
export function reportedParams({ token: _, code: __, ...params }: Params): Params {
  const texts = Object.entries(params).filter(([, value]) => typeof value !== 'object');
  return Object.fromEntries(
    texts.map(([name, value]) => [name, typeof value === 'string' ? blankSecrets(value) : value]),
  );
}
