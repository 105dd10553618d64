import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { AccountPage, accountStyles } from './AccountPage';

/** The app itself no longer opens this screen. Without a child there is no document to agree to. */
export const DependentConsentScreen = () => (
  <AccountPage style={accountStyles.column}>
    <Typography align="center">{I18n.t('FamilyScreen.AddDependentScreen.add.body')}</Typography>
  </AccountPage>
);

export default DependentConsentScreen;
