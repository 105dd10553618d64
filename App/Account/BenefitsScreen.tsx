import { Image } from 'react-native';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { Images, Metrics } from '../Themes';
import { AccountPage, accountStyles } from './AccountPage';
import { benefitsOf, inLanguage } from './benefits';
import { ListCardItem } from './ListCardItem';
import { openQuietly } from './openQuietly';

/** The keys are the member service's names for benefits. */
const icons = new Map([
  ['jane', Images.calendarIcon],
  ['wealth_simple', Images.dollarRoundIcon],
  ['northvale', Images.groups],
  ['wellness_reimbursement', Images.dollarSquareIcon],
  ['stromspa', Images.leafIcon],
]);

/** What the member's plan offers in addition to care. */
export function BenefitsScreen() {
  const { healthResources } = useAppSelector(selectPatientProfile);
  return (
    <AccountPage style={accountStyles.column}>
      <Image
        source={Images.homeCta.healthConcerns}
        resizeMode="contain"
        style={{ width: 40, height: 40, marginBottom: Metrics.baseMargin }}
      />
      <Typography variant="h1">{I18n.t('BenefitsScreen.title')}</Typography>
      <Typography>{I18n.t('BenefitsScreen.subtitle')}</Typography>
      {benefitsOf(healthResources).map(({ name, displayName, displayDescription, link }) => (
        <ListCardItem
          key={name}
          title={inLanguage(displayName)}
          description={inLanguage(displayDescription)}
          leftIconVariant="svg"
          leftIconName={icons.get(name)}
          rightIconName="exit-to-app"
          analyticsName={`Health Resources: ${name}`}
          onPress={() => openQuietly(inLanguage(link) ?? '')}
        />
      ))}
    </AccountPage>
  );
}

export default BenefitsScreen;
