import { pageOrigin } from '../Core/pageOrigin';
import { NESTED_SCREEN_INDEX } from '../Navigation/routes';
import { findScreen } from '../Navigation/screens';
import { contentLocation } from '../Services/cmsApi';

/**
 * Decides which screens a link from outside may open, and with which parameters. Links can come from e-mails, other
 * people's messages or any web page, so they must not do everything that the app can do itself. The app's own
 * `navigate` calls are not checked.
 */

/** Parameters that screens call as functions, or use for their texts and buttons. */
const CLOSED_PARAMS: readonly string[] = ['errorConfig', 'onEvent', 'onMessage', 'exitAction', 'hideNavigation'];

type Params = Record<string, unknown>;

const isPlain = (value: unknown) => ['string', 'number', 'boolean'].includes(typeof value);

/** The only record that a link may contain is a set of request headers, and only for the page that sends them. */
const isHeaders = (route: string, name: string, value: unknown) =>
  route === 'embeddedUrlWithAuth' &&
  name === 'headers' &&
  typeof value === 'object' &&
  value !== null &&
  Object.values(value).every((header) => typeof header === 'string');

/** The parameters that the link may pass to the route, or undefined if it may not open the route. */
export function guardLink(route: string, params: Params): Params | undefined {
  if (!Object.hasOwn(NESTED_SCREEN_INDEX, route) && !findScreen(route)?.opensFromLinks) return undefined;
  if ('uri' in params && !pageOrigin(params.uri)) return undefined;
  // The app shows this page as its own, so it must be on the content service.
  if (route === 'cmsScreen' && 'uri' in params && !contentLocation(String(params.uri))) return undefined;
  return Object.fromEntries(
    Object.entries(params).filter(
      ([name, value]) => !CLOSED_PARAMS.includes(name) && (isPlain(value) || isHeaders(route, name, value)),
    ),
  );
}
