import { AppConfig } from '../Config/AppConfig';
import { openLink } from '../Core/openLink';
import { supportEmailUrl } from '../Core/UrlBuilders';
import { navigate } from '../Navigation/navigation';

/** As everywhere in the app, but members on their way in often have no mail set up: that is no fault to report. */
export function contactSupport(): void {
  if (AppConfig.CUSTOM_SUPPORT_PAGE) navigate('contactUs');
  else openLink(supportEmailUrl());
}
