import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonShare } from '../Components/buttons/ButtonShare';
import { SpokenHeading } from '../Components/texts/SpokenHeading';
import type { PageMessage } from '../Components/web/WebFrame.types';
import { withModalToast } from '../Components/windows/withModalToast';
import { _Analytics } from '../Core/analytics';
import { _Sprig } from '../Core/surveys';
import { cmsArticleUrl, deleteQueryParams, setQueryParams } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { routeNameToAnalyticsName } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import { Colors, colorScheme } from '../Themes';
import { useShareDeepLinkFromConfig } from './share';
import { WebContentView } from './WebContentView';

export type CmsPage = {
  /** The full address of the page. Without it, `id` and `locale` choose an article. */
  uri?: string;
  id?: string | number;
  /** Only read out. The page shows its own title. */
  title?: string;
  locale?: string;
  /** The services that include this page, for reports. */
  services?: unknown;
  analyticsName?: string;
  /** Whether to tell the survey service about the visit. */
  sprig?: boolean;
  showShareButton?: boolean;
  hideNavigation?: boolean;
  onMessage?: (message: PageMessage) => void;
  /** The type and the topic of the page, for the testers' list of visited screens. */
  screen?: string;
  screenUri?: string;
};

/**
 * Shows a page of the content service. Other screens embed this one, and their props override the route's parameters.
 */
export function CmsScreen({ navigation, route, ...own }: ScreenProps<'cmsScreen'> & CmsPage) {
  const page: CmsPage = { ...route.params, ...own };
  const { id = '', title, locale, services, sprig, showShareButton, hideNavigation, onMessage } = page;
  const uri = page.uri
    ? setQueryParams(page.uri, { style: colorScheme })
    : cmsArticleUrl(String(id), colorScheme, locale ?? I18n.baseLocale);
  const analyticsName = page.analyticsName ?? routeNameToAnalyticsName(route.name);

  const shared = page.uri ? { uri: deleteQueryParams(page.uri, 'style') } : { locale, id };
  const { share } = useShareDeepLinkFromConfig('CMS_SCREEN_DEEP_LINK_URL', shared, { analyticsName });

  useFocusEffect(
    useCallback(() => {
      _Analytics.trackEvent('cms_content_loaded', { screen_name: analyticsName, trigger: uri, services });
      if (!sprig) return;
      _Sprig.track('CMS_PAGE_VIEWED');
      return () => _Sprig.track('CMS_PAGE_CLOSED');
    }, [analyticsName, uri, services, sprig]),
  );

  useLayoutEffect(() => {
    if (hideNavigation) navigation.setOptions({ headerShown: false });
    else if (showShareButton) {
      navigation.setOptions({ headerRight: () => <ButtonShare onPress={share} testID="shareBtn" /> });
    }
  }, [navigation, hideNavigation, showShareButton, share]);

  return (
    <View style={styles.container}>
      {!!title && <SpokenHeading>{title}</SpokenHeading>}
      <WebContentView uri={uri} screen="cms" onMessage={onMessage} />
    </View>
  );
}

export default withModalToast(CmsScreen);

const styles = StyleSheet.create({ container: { flex: 1, backgroundColor: Colors.appBg } });
