import { type DeepPartial, deepMerge } from '../Core/deepMerge';
import { messageTextIconFilled } from '../Images/drawings';
import { pictures } from '../Images/pictures';
import { appearance } from '../Platform/appearance';

/**
 * Pictures, which are an image's source, and drawings, which are components. A picture costs nothing until it is shown,
 * while a drawing is code: keep it to a few paths.
 */
const light = {
  backIcon: pictures.ic_back,
  closeIcon: pictures.ic_close,

  logoBlue: pictures.ic_logo,
  logoErrorIcon: pictures.ic_logo,
  logoLockup: pictures.logo_lockup,
  logoBrand: pictures.logo_tessarin_brand,

  creditCardFrontIllustration: pictures['card-front'],
  creditCardBackIllustration: pictures['card-back'],

  messageTextIconFilled,
};

/** Only what changes when the system is dark. */
const dark: DeepPartial<typeof light> = {
  logoBlue: pictures.ic_logo_dark,
  logoErrorIcon: pictures.ic_logo_dark,
  logoLockup: pictures.logo_lockup_dark,
  logoBrand: pictures.logo_tessarin_brand_dark,
};

export const Images = appearance.getColorScheme() === 'dark' ? deepMerge(light, dark) : light;

export default Images;
