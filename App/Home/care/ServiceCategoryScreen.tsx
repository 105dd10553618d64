import { useEffect, useMemo, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ListItem } from '../../Components/cards/ListItem';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { _Analytics } from '../../Core/analytics';
import { cmsScopeUrl, privacyUrl } from '../../Core/UrlBuilders';
import { I18n } from '../../I18n/I18n';
import { selectEligibleServices } from '../../Navigation/memberState';
import { navigate } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { openExternal } from '../../Platform/links';
import { useAppSelector } from '../../Store/hooks';
import { colorScheme, Fonts, Metrics } from '../../Themes';
import { careIconSize, getCtaIcon } from '../careIcons';
import { selectServiceCategories } from '../state/content';
import type { ScopeOfPractice } from '../state/layout';
import { type ServiceCategory as Category, normalizeServiceCategory } from '../state/serviceCategories';
import { BannerCard } from './BannerCard';
import { RichTextRender } from './RichTextRender';
import { ServiceButtonCard } from './ServiceButtonCard';
import { canOpen, useCareService } from './useCareService';

/** A care category: its description, and the services in it that the member's coverage includes. */
export function ServiceCategoryScreen({ route }: ScreenProps<'serviceCategory'>) {
  const name = route.params?.name;
  const categories = useAppSelector(selectServiceCategories);
  const eligibleServices = useAppSelector(selectEligibleServices);
  const newest = categories?.find((category) => category.name === name);
  // Leaving the tabs puts a new layout in use, and that may no longer have the category that the member pressed.
  const [opened] = useState(newest);
  const shown = newest ?? opened;
  const category = useMemo(() => shown && normalizeServiceCategory(shown, eligibleServices), [shown, eligibleServices]);

  useEffect(() => {
    _Analytics.trackEvent('cms_content_loaded', { screen_name: 'serviceCategory', trigger: category?.name });
  }, [category?.name]);

  const picture = getCtaIcon(category?.iconName);
  return (
    <NoticeBarContainer bottom>
      <ResponsiveScrollView contentContainerInnerStyle={styles.page}>
        <Image source={picture} resizeMode="contain" style={careIconSize(category?.iconName, picture, 48)} />
        {category && <Content {...category} />}
      </ResponsiveScrollView>
    </NoticeBarContainer>
  );
}

export default ServiceCategoryScreen;

function Content(category: Category) {
  const { title, longSubtitle, showEmergencyServices, scopeOfPractice, showPrivacyPolicy } = category;
  return (
    <>
      <Typography variant="h1">{title}</Typography>
      {longSubtitle && <RichTextRender text={longSubtitle} />}
      {showEmergencyServices && (
        <View testID="EMERGENCY_SERVICES_WARNING">
          <BannerCard
            iconTitle={
              <Icon
                variant="material"
                src={I18n.t('ServiceCategory.emergencyService.icon')}
                size={Fonts.size.large}
                color="darkText"
              />
            }
            title={I18n.t('ServiceCategory.emergencyService.title')}
            description={I18n.t('ServiceCategory.emergencyService.description')}
          />
        </View>
      )}
      <Services {...category} />
      {scopeOfPractice && <Scope {...scopeOfPractice} />}
      {showPrivacyPolicy && (
        <Typography testID="PRIVACY_POLICY">
          {I18n.t('ServiceCategory.privacyPolicy.text')}{' '}
          <Typography variant="link" role="link" onPress={openPrivacyPolicy}>
            {I18n.t('HomeScreen.privacyPolicy.link')}
          </Typography>
          .
        </Typography>
      )}
    </>
  );
}

/** The narrowest window in which two cards fit beside each other and the side menu without breaking their words. */
const ROOM_FOR_TWO = 740;

function Services(category: Category) {
  const { width, fontScale } = useWindowDimensions();
  const isTwoInARow = width >= ROOM_FOR_TWO * fontScale;
  const openService = useCareService(category);
  const services = category.services?.filter(canOpen);
  if (!services?.length) return null;
  return (
    <View style={[styles.services, isTwoInARow && styles.twoInARow]}>
      {services.map((service) => (
        <View key={service.name} testID="SERVICE_CARD" style={isTwoInARow && styles.half}>
          <ServiceButtonCard
            iconTitle={
              service.icon ? (
                <Icon variant="svgUrl" src={service.icon.url} color="accent" />
              ) : (
                <Icon variant="material" src="chat-plus-outline" color="accent" />
              )
            }
            title={service.title}
            description={service.shortSubtitle}
            tag={service.tag}
            external={service.actionType === 'url'}
            onPress={() => openService(service)}
          />
        </View>
      ))}
    </View>
  );
}

function Scope({ id, title, subtitle }: ScopeOfPractice) {
  function open() {
    const trigger = `Navigate to ${title} from Intro Screen`;
    _Analytics.trackEvent('button_click', { button_value: 'Navigate to cms', button_text: title, trigger });
    navigate('cmsScreen', { uri: cmsScopeUrl(id, colorScheme), showShareButton: false });
  }
  return (
    <View>
      <Typography variant="subheaderBold">{I18n.t('ServiceCategory.learnMore')}</Typography>
      <ListItem
        title={I18n.t('ServiceCategory.scopeOfPractice.title')}
        titleVariant="h4"
        subtitle={subtitle}
        subtitleVariant="bodyNormal"
        onPress={open}
      />
    </View>
  );
}

function openPrivacyPolicy(): void {
  const url = privacyUrl();
  openExternal(url).catch((error) => console.error('openUrl error', url, error));
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  page: {
    gap: baseMargin,
    paddingTop: baseMargin * 2,
    paddingBottom: baseMargin * 2 + bottomSpace,
    paddingHorizontal: baseMargin * 1.5,
  },
  services: { gap: baseMargin },
  twoInARow: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: baseMargin * 2 },
  half: { flexBasis: '47%' },
});
