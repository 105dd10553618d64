import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { device } from '../../Platform/device';

/**
 * A row that scrolls sideways. It shows a scrollbar, because most mice can't scroll sideways without one. On phones,
 * browsers show it only while a finger moves the row.
 */
export const ScrollRow = (props: Omit<ScrollViewProps, 'horizontal'> & { ref?: Ref<ScrollView> }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={device.platform === 'web'} {...props} />
);
