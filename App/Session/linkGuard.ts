import { pageOrigin } from '../Core/pageOrigin';
import { NESTED_SCREEN_INDEX } from '../Navigation/routes';
import { findScreen } from '../Navigation/screens';
import { contentLocation } from '../Services/cmsApi';

/**
 * What a link from outside may open, and with what. Links come from e-mails, other people's messages and any web page, so
 * they must not do what only the app itself should: `navigate` calls of its own don't pass here.
 */

/** What screens call, or build their texts and buttons from. */
const CLOSED_PARAMS: readonly string[] = ['errorConfig', 'onEvent', 'onMessage', 'exitAction', 'hideNavigation'];

type Params = Record<string, unknown>;

const isPlain = (value: unknown) => ['string', 'number', 'boolean'].includes(typeof value);

/** Request headers are the one record that a link may bring, to the one page that sends them. */
const isHeaders = (route: string, name: string, value: unknown) =>
  route === 'embeddedUrlWithAuth' &&
  name === 'headers' &&
  typeof value === 'object' &&
  value !== null &&
  Object.values(value).every((header) => typeof header === 'string');

/** The parameters with which the link may open the route; nothing when it may not open it at all. */
export function guardLink(route: string, params: Params): Params | undefined {
  if (!Object.hasOwn(NESTED_SCREEN_INDEX, route) && !findScreen(route)?.opensFromLinks) return undefined;
  if ('uri' in params && !pageOrigin(params.uri)) return undefined;
  // Shown as the product's own words.
  if (route === 'cmsScreen' && 'uri' in params && !contentLocation(String(params.uri))) return undefined;
  return Object.fromEntries(
    Object.entries(params).filter(
      ([name, value]) => !CLOSED_PARAMS.includes(name) && (isPlain(value) || isHeaders(route, name, value)),
    ),
  );
}
