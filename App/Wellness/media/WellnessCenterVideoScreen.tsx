import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonShare } from '../../Components/buttons/ButtonShare';
import type { PageMessage } from '../../Components/web/WebFrame.types';
import { withModalToast } from '../../Components/windows/withModalToast';
import { _Sprig } from '../../Core/surveys';
import { cmsVideoUrl } from '../../Core/UrlBuilders';
import { useWakefulScreen } from '../../Core/useWakefulScreen';
import { I18n } from '../../I18n/I18n';
import { routeNameToAnalyticsName } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import type { CastMedia } from '../../Platform/cast.types';
import { device } from '../../Platform/device';
import { Colors, colorScheme, Metrics } from '../../Themes';
import { CmsScreen } from '../CmsScreen';
import { useShareDeepLinkFromConfig } from '../share';
import { Chromecast, ChromecastButton } from './Chromecast';
import { readPlayerEvent } from './playerEvents';
import { usePlayer } from './usePlayer';

const surveys = {
  viewed: 'WELLNESS_CENTER_SINGLE_VIDEO_PAGE_VIEWED',
  closed: 'WELLNESS_CENTER_SINGLE_VIDEO_PAGE_CLOSED',
  play: 'WELLNESS_CENTER_VIDEO_PLAY',
  progress: 'WELLNESS_CENTER_VIDEO_PROGRESS',
};

/** The survey waits until the video has left full screen, or it would shrink with it. */
const SHRINKING_MILLISECONDS = 400;

/** A video of the library. */
export function WellnessCenterVideoScreen(props: ScreenProps<'cmsVideoScreen'>) {
  const { navigation, route } = props;
  const { id = '', title, services } = route.params ?? {};
  const analyticsName = routeNameToAnalyticsName(route.name);
  const uri = cmsVideoUrl(String(id), colorScheme);
  const { report, trackUse } = usePlayer({ id: String(id), uri, analyticsName, surveys, progress: 'video_progress' });
  const [media, setMedia] = useState<CastMedia>();
  useWakefulScreen();

  const link = { services: 'wellness_content', id };
  const { share } = useShareDeepLinkFromConfig('CMS_VIDEO_SCREEN_DEEP_LINK_URL', link, { analyticsName });
  useLayoutEffect(() => {
    navigation.setOptions({
      title: '',
      headerRight: () => (
        <View style={styles.buttons}>
          <ChromecastButton />
          <ButtonShare onPress={share} testID="shareBtn" />
        </View>
      ),
    });
  }, [navigation, share]);

  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(leaving.current), []);

  function receive(message: PageMessage) {
    const event = readPlayerEvent(message);
    if (!event) return;
    report(event);
    if (event.trigger === 'chromecast' && event.url) {
      setMedia({ url: event.url, title: event.title, poster: event.poster });
      trackUse('chromecast');
    }
    if (event.trigger === 'fullscreen' && event.open === false) {
      trackUse('fullscreen_closed');
      leaving.current = setTimeout(() => _Sprig.track('WELLNESS_CENTER_VIDEO_EXIT_FULLSCREEN'), SHRINKING_MILLISECONDS);
    }
  }

  return (
    <Chromecast media={media}>
      <View style={styles.container}>
        <CmsScreen
          {...props}
          uri={uri}
          // Shared links don't contain it.
          title={title || I18n.t('WellnessCenter.library.video')}
          onMessage={receive}
          analyticsName={`${analyticsName}: ${id}`}
          services={services}
          showShareButton={false}
        />
      </View>
    </Chromecast>
  );
}

export default withModalToast(WellnessCenterVideoScreen);

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: Colors.appBg },
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.baseMargin * 1.25,
    marginTop: 2,
    marginRight: device.platform === 'android' ? Metrics.baseMargin : 0,
  },
});
