import { TessarinWebView } from '../Components/web/TessarinWebView';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import { findScreen } from '../Navigation/screens';

/** A web page that fills the screen. */
export function WebContentScreen({ route }: ScreenProps<'embeddedUrlWithAuth'>) {
  const title = findScreen(route.name)?.title;
  return (
    <NoticeBarContainer top>
      <TessarinWebView uri="" {...route.params} title={title && I18n.t(title)} route={route} />
    </NoticeBarContainer>
  );
}

export default WebContentScreen;
