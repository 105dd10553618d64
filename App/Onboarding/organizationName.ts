import { I18n } from '../I18n/I18n';
import type { Organization } from '../Services/memberRecords';

/** Follows the device's language, not the app's. In all languages but English, organizations have their French name. */
export const organizationName = ({ displayName }: Organization): string =>
  I18n.locale === 'en' ? displayName.en : displayName.fr;
