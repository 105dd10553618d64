import { Image, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { buildAvatarUrl } from '../../Services/chatApi';

type Props = {
  /** A chat user, whose picture the chat server keeps: it takes the member's access token. */
  id?: string;
  token?: string | null;
  /** Where the picture is, when that is known. */
  picture?: string | null;
  style?: StyleProp<ImageStyle>;
};

/** The round picture of somebody in a chat. The name stands beside it, so it needs no words of its own. */
export function MattermostAvatar({ id = '', token, picture, style }: Props) {
  // Only at the start: a picture that comes along as text names such an address inside.
  const uri = (picture || buildAvatarUrl(id)).replace(/^http:\/\//i, 'https://');
  const headers = picture ? undefined : { Authorization: `Bearer ${token}` };
  return <Image source={{ uri, headers }} style={[styles.avatar, style]} />;
}

const styles = StyleSheet.create({
  avatar: { width: 32, height: 32, minWidth: 32, minHeight: 32, borderRadius: 18 },
});
