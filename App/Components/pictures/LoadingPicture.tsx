import { Image, StyleSheet } from 'react-native';
import { Images } from '../../Themes/images';

/** Fills the place of a picture until that has loaded. */
export const LoadingPicture = () => <Image source={Images.contentLoading} style={styles.picture} />;

const styles = StyleSheet.create({
  // Without this size, the picture would keep its own and not be in the middle.
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});
