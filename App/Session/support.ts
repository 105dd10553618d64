import { AppConfig } from '../Config/AppConfig';
import { alertFailure } from '../Core/alertFailure';
import { supportEmailUrl } from '../Core/UrlBuilders';
import { navigate } from '../Navigation/navigation';
import { errors } from '../Platform/errors';
import { openExternal } from '../Platform/links';

/** Opens a prepared e-mail to support. If that fails, it tells the member, and calls `report` with the details. */
export function writeToSupport(report: (details: string) => void): void {
  const url = supportEmailUrl();
  openExternal(url).catch((error) => {
    report(`message: ${error?.message}, url: ${url}`);
    alertFailure('CannotOpenEmail');
  });
}

/** Opens the support page, or an e-mail if there is none. `screen` names the current screen in error reports. */
export function handlePressContactSupport(screen?: string): void {
  const problem = `${screen ? `${screen}. ` : ''}Error opening contact us link`;
  if (AppConfig.CUSTOM_SUPPORT_PAGE) navigate('contactUs');
  else writeToSupport((details) => errors.captureException(new Error(`${problem}. ${details}`)));
}
