import { I18n } from '../../I18n/I18n';
import type { ContentItem } from '../../Services/contentRecords';
import { Metrics } from '../../Themes';
import { ContentCarousel } from '../ContentCarousel';
import { navigateToCms } from '../contentItems';
import type { HomeWidgetProps } from '../homeWidgets';

const minutesOf = ({ length, difficulty }: ContentItem) =>
  [length && `${length} ${I18n.t('DiscoverNewContent.length.minutes')}`, difficulty].filter(Boolean).join(' ⋅ ');

/** Articles and videos from the library, chosen by the editors. */
export function DiscoverNewContent({ appComponent, style }: HomeWidgetProps) {
  const documents = appComponent?.data?.documents;
  if (!documents?.length) return null;
  return (
    <ContentCarousel
      title={I18n.t('DiscoverNewContent.title')}
      titleVariant="h3"
      items={documents}
      cardWidth={300}
      margin={Metrics.baseMargin}
      inset={12}
      describe={(item) => ({
        info: minutesOf(item),
        onPress: () => navigateToCms(item, item.title ?? '', 'DiscoverNewContentScreen'),
      })}
      listTestID="DISCOVER_NEW_CONTENT_LIST"
      cardTestID="DOCUMENT_ITEM"
      style={style}
    />
  );
}
