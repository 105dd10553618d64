import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { getImageAspectRatio } from '../Components/getImageAspectRatio';
import { ResponsiveScrollView } from '../Components/ResponsiveScrollView';
import { Typography } from '../Components/Typography';
import { useScreenView } from '../Components/useScreenView';
import { I18n } from '../I18n/I18n';
import { Images, Metrics } from '../Themes';
import { gateStyles } from './gateStyles';

type Props = { title: string; subtitle: string; children: ReactNode };

/** A page to read on the way into the app: narrow, so that its lines stay short. */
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
        <Image
          source={Images.logoBlue}
          alt={I18n.t('ProductName')}
          style={[styles.logo, isBigScreen && styles.centred]}
        />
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
const LOGO_HEIGHT = 45;

const styles = StyleSheet.create({
  column: { maxWidth: 600 },
  header: { paddingTop: navBarHeight + statusBarHeight, gap: baseMargin },
  logo: {
    height: LOGO_HEIGHT,
    width: LOGO_HEIGHT * getImageAspectRatio(Images.logoBlue),
    resizeMode: 'contain',
    alignSelf: 'flex-start',
  },
  centred: { alignSelf: 'center' },
});
