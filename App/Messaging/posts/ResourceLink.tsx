import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { raised } from '../../Components/cards/raised';
import { Icon } from '../../Components/pictures/Icon';
import { toast } from '../../Components/windows/toasts';
import { I18n } from '../../I18n/I18n';
import { errors } from '../../Platform/errors';
import { openExternal } from '../../Platform/links';
import { Colors, Fonts, Metrics } from '../../Themes';
import { usePost } from '../conversation/contexts';
import { TextMessage } from '../conversation/TextMessage';
import { trackPress } from '../trackPress';

/** A text with a link to a web page. */
export function ResourceLink() {
  const { post } = usePost();
  const resourceUrl = String(post.props?.resource);

  function open() {
    openExternal(resourceUrl).catch((error) => {
      const extra = { errorMessage: error.message, resourceUrl, screen: 'ChatScreen' };
      errors.captureMessage('Error opening link to resource', { extra });
      toast.show({ type: 'error', text1: I18n.t('Common.error.generic') });
    });
    trackPress('View resources');
  }

  return (
    <View style={styles.column}>
      <TextMessage />
      <TouchableOpacity style={styles.link} onPress={open} accessibilityRole="link" testID="resourceLink">
        <Icon variant="materialIcons" src="post-add" size={20} color="accent" />
        <Text style={styles.label}>{I18n.t('ConversationScreen.links.viewResource')}</Text>
        <Icon variant="material" src="chevron-right" size={20} color="accent" />
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flexShrink: 1, alignItems: 'flex-start' },
  link: {
    ...raised,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.baseMargin / 2,
    minHeight: 48,
    padding: Metrics.baseMargin,
    marginVertical: Metrics.baseMargin,
    borderRadius: 10,
    backgroundColor: Colors.elementsBg,
  },
  label: { ...Fonts.style.body, fontWeight: '600', color: Colors.text },
});
