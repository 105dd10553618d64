import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppConfig } from '../../Config/AppConfig';
import { I18n } from '../../I18n/I18n';
import { Images } from '../../Themes/images';
import { Metrics } from '../../Themes/metrics';
import { Typography } from '../texts/Typography';

/** The "powered by" logo at the bottom of a screen, for tenants that have it switched on. */
export function TessarinBranding({ style }: { style?: StyleProp<ViewStyle> }) {
  if (!AppConfig.TESSARIN_BRANDING_ENABLED) return null;
  return (
    <View style={[styles.tessarinBrandingContainer, style]} testID="tessarinBrandingId">
      <Typography variant="bodyNormal">{I18n.t('TessarinBranding.poweredBy')}</Typography>
      <Image source={Images.logoBrand} alt={I18n.t('ProductName')} style={styles.tessarinBrandingLogo} />
    </View>
  );
}

const styles = StyleSheet.create({
  tessarinBrandingContainer: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: Metrics.baseMargin,
    gap: Metrics.baseMargin / 2,
  },
  tessarinBrandingLogo: { resizeMode: 'contain', width: 120, height: 60 },
});

export default TessarinBranding;
