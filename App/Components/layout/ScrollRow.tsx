import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { device } from '../../Platform/device';

/**
 * A row that scrolls sideways. Most mice can move it only by its scrollbar. Browsers on phones show that one just while a
 * finger moves the row.
 */
export const ScrollRow = (props: Omit<ScrollViewProps, 'horizontal'> & { ref?: Ref<ScrollView> }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={device.platform === 'web'} {...props} />
);
