import { AppConfig } from '../Config/AppConfig';
import { openLink } from '../Core/openLink';
import { supportEmailUrl } from '../Core/UrlBuilders';
import { navigate } from '../Navigation/navigation';

/**
 * Unlike the contact function for signed-in members, this doesn't report an error if the device has no mail app, which
 * is common here.
 */
export function contactSupport(): void {
  if (AppConfig.CUSTOM_SUPPORT_PAGE) navigate('contactUs');
  else openLink(supportEmailUrl());
}
