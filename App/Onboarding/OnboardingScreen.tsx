import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { useScreenView } from '../Components/layout/useScreenView';
import { Logo } from '../Components/pictures/Logo';
import { Typography } from '../Components/texts/Typography';
import { Metrics } from '../Themes';
import { gateStyles } from './gateStyles';

type Props = { title: string; subtitle: string; children: ReactNode };

/** A page to read before the tabs. It is narrow, so that its lines stay short. */
export function OnboardingScreen({ title, subtitle, children }: Props) {
  const { isBigScreen } = useScreenView();
  const align = isBigScreen ? 'center' : 'auto';
  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerInnerStyle={[gateStyles.column, styles.column]}
      alwaysBounceVertical={false}
      keyboardShouldPersistTaps="handled"
    >
      <View style={styles.header}>
        <Logo style={isBigScreen ? styles.centred : styles.atStart} />
        <Typography variant="h1" align={align}>
          {title}
        </Typography>
        <Typography align={align}>{subtitle}</Typography>
      </View>
      {children}
    </ResponsiveScrollView>
  );
}

const { baseMargin, navBarHeight, statusBarHeight } = Metrics;

const styles = StyleSheet.create({
  column: { maxWidth: 600 },
  header: { paddingTop: navBarHeight + statusBarHeight, gap: baseMargin },
  atStart: { alignSelf: 'flex-start' },
  centred: { alignSelf: 'center' },
});
