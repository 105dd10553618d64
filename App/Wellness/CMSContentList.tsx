import { useWindowDimensions } from 'react-native';
import { ContentCarousel } from '../Home/ContentCarousel';
import { navigateToCms } from '../Home/contentItems';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';
import type { ContentItem } from '../Services/contentRecords';
import { Metrics } from '../Themes';

const MAX_WIDTH = device.platform === 'web' ? 392 : 175;

type Props = {
  title?: string;
  data: readonly ContentItem[];
  /** Called before a page is opened, for example to close a drawer. If it fails, the page isn't opened. */
  onPressBeforeNav?: () => unknown;
};

/** A group of items from the library. */
export function CMSContentList({ title, data, onPressBeforeNav }: Props) {
  const { width } = useWindowDimensions();
  async function open(item: ContentItem, index: number) {
    await onPressBeforeNav?.();
    navigateToCms(item, String(index), 'wcArticleScreen', true);
  }
  return (
    <ContentCarousel
      title={title}
      titleVariant="h2"
      margin={Metrics.baseMargin * 1.5}
      items={data}
      cardWidth={Math.min(MAX_WIDTH, Math.round(0.47 * width))}
      describe={(item, index) => ({
        info: item.length ? `${item.length} ${I18n.t('WellnessCenter.minute')}` : undefined,
        tag: item.difficulty ?? undefined,
        onPress: () => void open(item, index).catch(() => {}),
      })}
      listTestID="contentList"
      cardTestID="list-item"
    />
  );
}

export default CMSContentList;
