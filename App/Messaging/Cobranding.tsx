import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { cobrandAssetUrl } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { appearance } from '../Platform/appearance';
import type { Cobrand } from '../Services/memberRecords';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';

/** Some services send the brand's record, others its id alone. */
const idOf = (cobrand: Cobrand | string) => (typeof cobrand === 'string' ? cobrand : cobrand.id);

/** Names whoever offers the service to the member, when there is exactly one to name. */
export function Cobranding({ style }: { style?: StyleProp<ViewStyle> }) {
  const { cobrands = [] } = useAppSelector(selectPatientProfile);
  const [missing, setMissing] = useState<string>();
  const [cobrand, ...others] = cobrands;
  if (!AppConfig.COBRANDING_ENABLED || !cobrand || others.length > 0) return null;

  const scheme = appearance.getColorScheme() === 'dark' ? 'dark' : 'light';
  const uri = cobrandAssetUrl(idOf(cobrand), scheme, I18n.baseLocale);
  if (uri === missing) return null;
  return (
    <View style={[styles.row, style]} testID="cobrandingId">
      <Typography>{I18n.t('Cobranding.broughtBy')}</Typography>
      <Image source={{ uri }} resizeMode="contain" onError={() => setMissing(uri)} style={styles.logo} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Metrics.baseMargin / 2 },
  logo: { width: 120, height: 60 },
});
