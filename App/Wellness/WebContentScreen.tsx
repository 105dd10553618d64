import { StyleSheet } from 'react-native';
import { ResponsiveWebView } from '../Components/web/ResponsiveWebView';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { WebContentView } from './WebContentView';

/** One document of the web, such as the consent that the member has given. */
export function WebContentScreen({ route }: { route: { params?: { uri?: string } } }) {
  const uri = route.params?.uri;
  return (
    <NoticeBarContainer>
      <ResponsiveWebView style={styles.document}>{uri && <WebContentView uri={uri} />}</ResponsiveWebView>
    </NoticeBarContainer>
  );
}

export default WebContentScreen;

const styles = StyleSheet.create({ document: { flex: 1 } });
