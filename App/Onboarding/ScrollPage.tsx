import { ScrollView } from 'react-native';
import type { ScrollPageProps } from './ScrollPage.types';

export const ScrollPage = ({ contentStyle, ...props }: ScrollPageProps) => (
  <ScrollView {...props} bounces={false} contentContainerStyle={[{ minHeight: '100%' }, contentStyle]} />
);
