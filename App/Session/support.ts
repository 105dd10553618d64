import { AppConfig } from '../Config/AppConfig';
import { alertFailure } from '../Core/alertFailure';
import { supportEmailUrl } from '../Core/UrlBuilders';
import { navigate } from '../Navigation/navigation';
import { errors } from '../Platform/errors';
import { openExternal } from '../Platform/links';

/** Opens a prepared e-mail to support. If that fails, this tells the member and reports `problem`. */
export function writeToSupport(problem: string): void {
  const url = supportEmailUrl();
  openExternal(url).catch((error) => {
    errors.captureMessage(`${problem}. message: ${error?.message}, url: ${url}`);
    alertFailure('CannotOpenEmail');
  });
}

/** Opens the support page, or an e-mail if there is none. `screen` names the current screen in error reports. */
export function handlePressContactSupport(screen?: string): void {
  if (AppConfig.CUSTOM_SUPPORT_PAGE) navigate('contactUs');
  else writeToSupport(`${screen ? `${screen}. ` : ''}Error opening contact us link`);
}
