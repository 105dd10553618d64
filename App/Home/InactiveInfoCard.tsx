import { StyleSheet } from 'react-native';
import { Icon } from '../Components/pictures/Icon';
import { Typography } from '../Components/texts/Typography';
import { _Analytics } from '../Core/analytics';
import { getBrandConfig } from '../Core/brandConfig';
import { I18n } from '../I18n/I18n';
import { PatientTypes, selectPatientProfile } from '../Session/state/patient';
import { handlePressContactSupport } from '../Session/support';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { getDisplayableBrands, openExternalBrandApp } from './brands';
import { InfoCard } from './InfoCard';
import { selectIsSearchingInvitations } from './state/coverage';

const NAME = 'Inactive info card';

function contactUs(): void {
  _Analytics.trackEvent('button_click', { button_text: 'Contact us', button_value: NAME }, ['banner_context']);
  handlePressContactSupport('InactiveCard');
}

/** For members whose coverage has ended, or has moved to another edition of the product. */
export function InactiveInfoCard({ testId }: { testId?: string }) {
  const dispatch = useAppDispatch();
  const { eligibleBrands } = useAppSelector(selectPatientProfile);
  const isSearching = useAppSelector(selectIsSearchingInvitations);
  const shared = {
    testId,
    busy: isSearching,
    buttonAnalyticsName: NAME,
    linkText: I18n.t('Common.somethingWrong').trim(),
    linkCta: I18n.t('Common.contactUs'),
    onLinkPressed: contactUs,
  };

  const brandIds = getDisplayableBrands(eligibleBrands);
  if (brandIds.length === 0) {
    return (
      <InfoCard
        {...shared}
        icon={<Icon variant="material" src="lock-outline" size={40} color="accent" />}
        title={I18n.t('InactiveInfoCard.singleBrand.title')}
        subtitle={I18n.t('InactiveInfoCard.singleBrand.subtitle')}
        buttonText={I18n.t('InactiveInfoCard.singleBrand.cta')}
        onButtonPressed={() => dispatch(PatientTypes.unchallengedInvitationSearchRequest())}
      />
    );
  }
  return brandIds.map((id) => {
    const { productName = id } = getBrandConfig(id, I18n.baseLocale);
    const brandTitle = I18n.t(`InactiveInfoCard.multiBrand.${id}.title`, productName);
    const brandBody = I18n.t(`InactiveInfoCard.multiBrand.${id}.body`, '');
    return (
      <InfoCard
        {...shared}
        key={id}
        icon={<Icon variant="material" src="exit-to-app" size={40} color="accent" />}
        title={I18n.t('InactiveInfoCard.multiBrand.title')}
        customSubtitle={
          <Typography align="center">
            <Typography variant="subheaderBold">{brandTitle}</Typography>
            {brandBody && `, ${brandBody}`}.
          </Typography>
        }
        buttonText={I18n.t('InactiveInfoCard.multiBrand.cta')}
        onButtonPressed={() => openExternalBrandApp(brandTitle, id)}
        style={styles.brand}
      />
    );
  });
}

const styles = StyleSheet.create({ brand: { marginBottom: Metrics.baseMargin * 2 } });
