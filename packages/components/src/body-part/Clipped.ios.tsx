import MaskedView from '@react-native-masked-view/masked-view';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Clipped as Elsewhere } from './Clipped';

export const Clipped = ({ mask, children }: ComponentProps<typeof Elsewhere>) => (
  <MaskedView style={StyleSheet.absoluteFill} maskElement={<View style={StyleSheet.absoluteFill}>{mask}</View>}>
    {children}
  </MaskedView>
);
