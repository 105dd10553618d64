import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { cobrandAssetUrl } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { type PatientState, selectPatientProfile } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { colorScheme, Metrics } from '../Themes';

/** The company that offers the service to the member, if there is exactly one to name. */
export function selectCobrand(state: { patient: PatientState }) {
  const { cobrands = [] } = selectPatientProfile(state);
  return AppConfig.COBRANDING_ENABLED && cobrands.length === 1 ? cobrands[0] : undefined;
}

export function Cobranding({ style }: { style?: StyleProp<ViewStyle> }) {
  const cobrand = useAppSelector(selectCobrand);
  const [missing, setMissing] = useState<string>();
  if (!cobrand) return null;

  const uri = cobrandAssetUrl(cobrand.id, colorScheme, I18n.baseLocale);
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
