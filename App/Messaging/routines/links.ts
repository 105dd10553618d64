import { getRouteNames, navigate, pop, replace, reset } from '../../Navigation/navigation';
import { errors } from '../../Platform/errors';
import { openExternal } from '../../Platform/links';
import { guardLink } from '../../Session/linkGuard';
import { call, put, type Routine } from '../../Store/effects';
import { type LinkContext, PatientHistoryTypes } from '../state/actions';

/** The route may come from any post, so it is checked like a link from outside the app. */
function openRoute(route: string, { link_type, ...params }: LinkContext): void {
  if (link_type === 'BACK_ACTION') {
    pop();
    return;
  }
  const allowed = guardLink(route, params);
  if (!allowed) throw new Error('This route is not opened by a link');
  if (link_type === 'REPLACE') replace(route, allowed);
  else if (link_type === 'RESET') reset({ index: 0, routes: [{ name: route, params: allowed }] });
  else navigate(route, allowed);
}

/** Opens the link of a choice: a route of the app, or an address outside. */
export function* navigateToLink({ link, context }: { link: string; context?: LinkContext | null }): Routine {
  try {
    if (getRouteNames().includes(link)) openRoute(link, context ?? {});
    else yield* call(openExternal, link);
    yield* put(PatientHistoryTypes.navigateToLinkSuccess());
  } catch (cause) {
    const error = new Error('Navigate to external link failed', { cause });
    yield* put(PatientHistoryTypes.navigateToLinkError(error));
    errors.captureException(error);
  }
}
