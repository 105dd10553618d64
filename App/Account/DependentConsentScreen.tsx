import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { AccountPage, accountStyles } from './AccountPage';

/** Nothing in the app leads here any more, and without a child there is no document to agree to. */
export const DependentConsentScreen = () => (
  <AccountPage style={accountStyles.column}>
    <Typography align="center">{I18n.t('FamilyScreen.AddDependentScreen.add.body')}</Typography>
  </AccountPage>
);

export default DependentConsentScreen;
