import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet } from 'react-native';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { Metrics } from '../Themes';
import { useLateWindow } from './useLateWindow';

export type ConfigPickerHandle = {
  /** Resolves when the app uses the chosen region. */
  applyConfigChanges(): Promise<void>;
};

const OTHER = 'other';

const regionOf = (environment: string) => AppConfig.ENVIRONMENTS[environment]?.REGION;

/**
 * Lets members choose the region in which they live, and thereby the services that the app uses. The choice takes
 * effect when they sign in or up.
 */
export function ConfigPicker({ busy, ref }: { busy: boolean; ref?: Ref<ConfigPickerHandle> }) {
  const [offered] = useState(() => AppConfig.SUPPORTED_ENVIRONMENTS.filter(regionOf));
  const [options] = useState(() =>
    [...offered.map(regionOf), OTHER, 'cancel'].map((name) => I18n.t(`Regions.${name}`)),
  );
  const [selected, setSelected] = useState<string>(AppConfig.ENVIRONMENT);
  const [opening, setOpening] = useState(0);
  const [RegionSheet, fetchSheet] = useLateWindow(() => import('./RegionSheet'));
  const isOffered = offered.includes(selected);

  useImperativeHandle(ref, () => ({
    async applyConfigChanges() {
      // Also if this tab already uses the region, because the member may have chosen another one in a second tab.
      await AppConfig.changeEnvironment(isOffered ? selected : AppConfig.DEFAULT_ENVIRONMENT);
    },
  }));

  if (offered.length <= 1) return null;
  return (
    <>
      <TessarinTouchableOpacity
        testID="configPicker"
        style={styles.label}
        disabled={busy}
        aria-haspopup="menu"
        onPress={() => {
          fetchSheet();
          setOpening(opening + 1);
        }}
      >
        <Typography>{`${I18n.t(`Regions.${isOffered ? regionOf(selected) : OTHER}`)} ▾`}</Typography>
      </TessarinTouchableOpacity>
      {RegionSheet && (
        <RegionSheet
          opening={opening}
          options={options}
          onChoose={(position) => setSelected(offered[position] ?? OTHER)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  label: { alignSelf: 'center', minHeight: 44, paddingHorizontal: Metrics.baseMargin, justifyContent: 'center' },
});
