import { Image, StyleSheet, View } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { navigate } from '../../Navigation/navigation';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppSelector } from '../../Store/hooks';
import { Images } from '../../Themes/images';
import { type ChatPerson, usePost } from './contexts';

function pictureOf({ avatar_url, props }: ChatPerson) {
  const source = avatar_url || props?.picture;
  return typeof source === 'string' && source ? { uri: source } : Images.logoNurse;
}

/** The author's picture, next to the last of several messages in a row. A press opens the author's profile. */
export function PostAvatar() {
  const { postUser, nextPostIsSameUser } = usePost();
  const profileId = useAppSelector((state) => selectPatientProfile(state).id);
  if (nextPostIsSameUser) return <View style={styles.frame} />;
  if (!postUser) return <Image source={Images.logoNurse} style={[styles.frame, styles.picture]} testID="avatar" />;

  const { app_id: userAppId, nickname } = postUser;
  const picture = <Image source={pictureOf(postUser)} style={styles.picture} />;
  if (!userAppId) {
    return (
      <View style={styles.frame} testID="avatar">
        {picture}
      </View>
    );
  }
  return (
    <TessarinTouchableOpacity
      style={styles.frame}
      analyticsName="Practitioner profile tap"
      onPress={() => navigate('practitionerProfile', { userAppId, profileId })}
      aria-label={nickname}
      testID="avatar"
    >
      {picture}
    </TessarinTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  frame: { width: 40, marginRight: 8 },
  picture: { width: 40, height: 40, borderRadius: 25 },
});
