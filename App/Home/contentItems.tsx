import { Icon } from '../Components/pictures/Icon';
import { _Analytics } from '../Core/analytics';
import { navigate } from '../Navigation/navigation';
import type { ContentItem } from '../Services/contentRecords';
import { Metrics } from '../Themes';

/** Opens an article, a video or an audio of the library. An item with both sound and picture opens as an audio. */
export function navigateToCms(item: ContentItem, buttonValue: string, analyticsPrefix: string, sprig = false): void {
  _Analytics.trackEvent('button_click', { button_value: buttonValue });
  const { id, title, locale, audio, video, service_filter } = item;
  const services = service_filter?.services;
  if (audio || video) {
    navigate(audio ? 'cmsAudioScreen' : 'cmsVideoScreen', { id, title, services, showShareButton: true });
    return;
  }
  const analyticsName = `${analyticsPrefix}: ${id}`;
  navigate('cmsScreen', { id, title, locale, analyticsName, screenUri: title, services, sprig, showShareButton: true });
}

/** The icon for an article, a video or an audio. */
export function getContentIcon({ audio, video }: Pick<ContentItem, 'audio' | 'video'>) {
  const glyph = audio ? 'headphones' : video ? 'ondemand-video' : 'import-contacts';
  return (
    <Icon
      variant="materialIcons"
      src={glyph}
      size={Metrics.icons.tiny}
      color="accent"
      style={{ marginRight: Metrics.baseMargin * 0.3 }}
      testID={`icon-${glyph}`}
    />
  );
}
