import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../Components/Icon';
import { Path, Svg } from '../Components/Svg';
import { Colors } from '../Themes';

type Parts = {
  /** Filled while the tab has the focus, else an outline. */
  shape: string;
  /** Lines on the shape, which are cut out of it when it is filled. */
  details?: string;
  /** Lines beside the shape. */
  lines?: string;
};

const drawing =
  ({ shape, details = '', lines = '' }: Parts, isFilled: boolean) =>
  ({ fill, ...svg }: ComponentProps<typeof Svg>) => (
    <Svg width={20} height={20} viewBox="0 0 24 24" fill="none" stroke={fill} strokeWidth={2} {...svg}>
      <Path d={shape + lines} fill="none" strokeLinejoin="round" strokeLinecap="round" />
      {isFilled && <Path d={shape} fill={fill} />}
      <Path d={details} stroke={isFilled ? Colors.activeTabBackgroundColor : fill} strokeLinecap="round" />
    </Svg>
  );

const icon = (parts: Parts) => ({ outlined: drawing(parts, false), filled: drawing(parts, true) });
const unchanging = (parts: Parts) => ({ outlined: drawing(parts, false), filled: drawing(parts, false) });

/** By the names that the content layout gives them. */
const icons = {
  todayTab: icon({
    shape: 'M5 5h14a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2z',
    details: 'M8 14l3 3 5-6',
    lines: 'M8 2v4M16 2v4',
  }),
  moveTab: icon({ shape: 'M5 7h3v10H5zM16 7h3v10h-3z', lines: 'M8 12h8M2 10v4M22 10v4' }),
  mindTab: icon({
    shape: 'M12 4c3 3 4 6 4 9s-1.5 5-4 7c-2.5-2-4-4-4-7s1-6 4-9z',
    lines: 'M6 10c-1.5 0-3 .3-4 .8C2.5 16 6 20 12 20s9.5-4 10-9.200c-1-.5-2.5-.8-4-.8',
  }),
  chatTab: icon({
    shape: 'M5 4h14a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-9l-5 4v-4a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2z',
    details: 'M8 9h8M8 13h5',
  }),
  browseTab: icon({ shape: 'M12 3a9 9 0 1 0 0 18a9 9 0 0 0 0-18z', details: 'M15.5 8.500l-2 5l-5 2l2-5z' }),
  homeTab: icon({ shape: 'M4 11l8-7l8 7v9H4z', details: 'M10 20v-5h4v5' }),
  historyTab: icon({ shape: 'M4 4h16v12H8l-4 4z', details: 'M8 8h8M8 12h8' }),
  profileTab: icon({ shape: 'M12 4a4 4 0 1 0 0 8a4 4 0 0 0 0-8zM4 20c0-3.5 3.5-5 8-5s8 1.5 8 5z' }),
  wc: icon({ shape: 'M12 20C5 15.5 3 12 3 9a4.5 4.5 0 0 1 9-1.500A4.5 4.5 0 0 1 21 9c0 3-2 6.5-9 11z' }),
  wellBeingIndex: unchanging({ shape: 'M4 18a9.5 9.5 0 1 1 16 0z', lines: 'M12 14l4-4' }),
  account: unchanging({
    shape: 'M9 5a3 3 0 1 0 0 6a3 3 0 0 0 0-6zM3 19c0-3 2.5-5 6-5s6 2 6 5z',
    lines: 'M16 5.200a3 3 0 0 1 0 5.600M17.5 14.300c2.2 .6 3.5 2.3 3.5 4.7',
  }),
};

export function TabIcon({ name, focused }: { name: string; focused: boolean }) {
  if (!Object.hasOwn(icons, name)) return null;
  const { outlined, filled } = icons[name as keyof typeof icons];
  return (
    <View style={styles.box}>
      <Icon variant="svg" src={focused ? filled : outlined} color={focused ? 'accent' : 'dim'} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', justifyContent: 'center', width: 20, height: 20 },
});
