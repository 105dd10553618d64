import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '../../Components/pictures/Icon';
import { Colors, Fonts } from '../../Themes';
import { usePost } from '../conversation/contexts';

/** A message that could only be loaded in part. The notice above the conversation offers to try again. */
export const PostWithMissingData = memo(() => {
  const { post } = usePost();
  return (
    <View style={styles.row}>
      <View style={styles.box}>
        <Text style={styles.text}>{post.message}</Text>
      </View>
      <Icon variant="materialIcons" src="error-outline" size={Fonts.size.h2} color="accent" />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flex: 1, marginTop: 8 },
  box: {
    flex: 1,
    marginRight: 8,
    paddingVertical: 8,
    paddingHorizontal: 12,
    // Pale, because the text isn't important, but still readable.
    backgroundColor: `${Colors.deactivatedElementBg}80`,
  },
  text: { fontFamily: Fonts.type.light, fontSize: 16, fontWeight: '300', color: Colors.text },
});
