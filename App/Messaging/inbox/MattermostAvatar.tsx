import { Image, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { buildAvatarUrl } from '../../Services/chatApi';

type Props = {
  /** The id of a chat user. The chat server has the picture, and needs the member's access token for it. */
  id?: string;
  token?: string | null;
  /** The picture's address, if it is known. */
  picture?: string | null;
  style?: StyleProp<ImageStyle>;
};

/** The round picture of a person in a chat. It needs no label, because the name is beside it. */
export function MattermostAvatar({ id = '', token, picture, style }: Props) {
  // Replaced only at the start, because a picture that is encoded as text contains such an address, too.
  const uri = (picture || buildAvatarUrl(id)).replace(/^http:\/\//i, 'https://');
  const headers = picture ? undefined : { Authorization: `Bearer ${token}` };
  return <Image source={{ uri, headers }} style={[styles.avatar, style]} />;
}

const styles = StyleSheet.create({
  avatar: { width: 32, height: 32, minWidth: 32, minHeight: 32, borderRadius: 18 },
});
