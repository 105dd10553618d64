import { StyleSheet, View } from 'react-native';
import { Icon } from '../Components/pictures/Icon';
import { Images } from '../Themes';

/** The icons of each tab: normal and selected. The content layout uses these names. */
const icons = {
  todayTab: [Images.todayIcon, Images.todayIconFilled],
  moveTab: [Images.moveIcon, Images.moveIconFilled],
  mindTab: [Images.mindIcon, Images.mindIconFilled],
  chatTab: [Images.chatIcon, Images.chatIconFilled],
  browseTab: [Images.browseIcon, Images.browseIconFilled],
  homeTab: [Images.homeIcon, Images.homeIconFilled],
  historyTab: [Images.messageTextIcon, Images.messageTextIconFilled],
  profileTab: [Images.accountIcon, Images.accountIconFilled],
  wc: [Images.wellnessIcon, Images.wellnessIconFilled],
  wellBeingIndex: [Images.wellBeingIndex, Images.wellBeingIndex],
  account: [Images.groups, Images.groups],
} as const;

export function TabIcon({ name, focused }: { name: string; focused: boolean }) {
  if (!Object.hasOwn(icons, name)) return null;
  const [outlined, filled] = icons[name as keyof typeof icons];
  return (
    <View style={styles.box}>
      <Icon variant="svg" src={focused ? filled : outlined} color={focused ? 'accent' : 'dim'} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', justifyContent: 'center', width: 20, height: 20 },
});
