import { AppConfig } from '../Config/AppConfig';
import { alertFailure } from '../Core/alertFailure';
import { supportEmailUrl } from '../Core/UrlBuilders';
import { navigate } from '../Navigation/navigation';
import { errors } from '../Platform/errors';
import { openExternal } from '../Platform/links';

/** Opens a prepared e-mail to support. Where that fails, the member is told, and `problem` is reported. */
export function writeToSupport(problem: string): void {
  const url = supportEmailUrl();
  openExternal(url).catch((error) => {
    errors.captureMessage(`${problem}. message: ${error?.message}, url: ${url}`);
    alertFailure('CannotOpenEmail');
  });
}

/** Leads to the support page, or to an e-mail where there is none. `screen` names the place in reports of a failure. */
export function handlePressContactSupport(screen?: string): void {
  if (AppConfig.CUSTOM_SUPPORT_PAGE) navigate('contactUs');
  else writeToSupport(`${screen ? `${screen}. ` : ''}Error opening contact us link`);
}
