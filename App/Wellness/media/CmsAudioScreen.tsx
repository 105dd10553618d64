import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonShare } from '../../Components/buttons/ButtonShare';
import type { PageMessage } from '../../Components/web/WebFrame.types';
import { cmsAudioUrl } from '../../Core/UrlBuilders';
import { I18n } from '../../I18n/I18n';
import { routeNameToAnalyticsName } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { Colors, colorScheme } from '../../Themes';
import { CmsScreen } from '../CmsScreen';
import { useShareDeepLinkFromConfig } from '../share';
import { readPlayerEvent } from './playerEvents';
import { usePlayer } from './usePlayer';

const surveys = {
  viewed: 'CMS_SINGLE_AUDIO_PAGE_VIEWED',
  closed: 'CMS_SINGLE_AUDIO_PAGE_CLOSED',
  play: 'CMS_AUDIO_PLAY',
  progress: 'CMS_AUDIO_PROGRESS',
};

/** An audio of the library. */
export function CmsAudioScreen(props: ScreenProps<'cmsAudioScreen'>) {
  const { navigation, route } = props;
  const { id = '', title, services, showShareButton } = route.params ?? {};
  const analyticsName = routeNameToAnalyticsName(route.name);
  const uri = cmsAudioUrl(String(id), colorScheme);
  const { report } = usePlayer({ id: String(id), uri, analyticsName, surveys, progress: 'audio_progress' });

  const link = { services: 'wellness_content', id };
  const { share } = useShareDeepLinkFromConfig('CMS_AUDIO_SCREEN_DEEP_LINK_URL', link, { analyticsName });
  useLayoutEffect(() => {
    const button = () => <ButtonShare onPress={share} testID="shareBtn" />;
    navigation.setOptions({ headerRight: showShareButton ? button : undefined });
  }, [navigation, showShareButton, share]);

  function receive(message: PageMessage) {
    const event = readPlayerEvent(message);
    if (event) report(event);
  }

  return (
    <View style={styles.container}>
      <CmsScreen
        {...props}
        uri={uri}
        // Shared links don't contain it.
        title={title || I18n.t('WellnessCenter.library.audio')}
        onMessage={receive}
        analyticsName={`${analyticsName}: ${id}`}
        services={services}
        // This page's own button shares a link to the audio in the app, not the web address.
        showShareButton={false}
      />
    </View>
  );
}

export default CmsAudioScreen;

const styles = StyleSheet.create({ container: { flex: 1, backgroundColor: Colors.appBg } });
