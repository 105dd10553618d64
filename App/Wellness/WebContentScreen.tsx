import { TessarinWebView } from '../Components/web/TessarinWebView';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import type { ScreenProps } from '../Navigation/screenOptions';

/** One page of the web on a screen of its own. */
export const WebContentScreen = ({ route }: ScreenProps<'embeddedUrlWithAuth'>) => (
  <NoticeBarContainer top>
    <TessarinWebView uri="" {...route.params} route={route} />
  </NoticeBarContainer>
);

export default WebContentScreen;
