import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { Icon } from '../../Components/pictures/Icon';
import { TessarinMarkdown } from '../../Components/texts/TessarinMarkdown';
import { Typography } from '../../Components/texts/Typography';
import { FullSheet } from '../../Components/windows/FullSheet';
import { openLink } from '../../Core/openLink';
import { privacyUrl } from '../../Core/UrlBuilders';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';
import { TrackerName } from './TrackerSection';

type Props = {
  /** The sheet is closed without a provider. */
  provider?: string;
  onClose: () => void;
  /** Called after the sheet has closed, because phones can't open another window before that. */
  onConnect: (provider: string) => void;
  testID?: string;
  closeTestID?: string;
};

/** Explains what happens before a tracker is connected. */
export function ProviderIntroModal({
  provider,
  onClose,
  onConnect,
  testID = 'providerIntroModal',
  closeTestID = 'closeProviderIntroModal',
}: Props) {
  const toConnect = useRef<string>(undefined);
  /** The closing sheet still shows the texts of the last provider. */
  const shown = useRef(provider);
  if (provider) shown.current = provider;

  const onClosed = () => {
    const chosen = toConnect.current;
    toConnect.current = undefined;
    if (chosen) onConnect(chosen);
  };
  const texts = `HealthTrackerSettings.modal.${shown.current}`;
  return (
    <FullSheet
      isVisible={provider !== undefined}
      onClose={onClose}
      onClosed={onClosed}
      label={I18n.t(`${texts}.title`)}
      title={
        <Typography variant="h3" style={styles.title}>
          {I18n.t(`${texts}.title`)}
        </Typography>
      }
      closeTestID={closeTestID}
      testID={testID}
    >
      {shown.current && (
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.content}
          testID="modalListContainer"
        >
          <View style={styles.tracker}>
            <TrackerName provider={shown.current} />
          </View>
          <Typography variant="h4">{I18n.t(`${texts}.subtitle`)}</Typography>
          {I18n.exists(`${texts}.alert`) && (
            <View style={styles.alert}>
              <Icon variant="materialIcons" src="info-outline" size={Metrics.icons.small} color="text" />
              <View style={styles.alertText}>
                <TessarinMarkdown markdown={I18n.t(`${texts}.alert`)} />
              </View>
            </View>
          )}
          {I18n.exists(`${texts}.markdown`) && <TessarinMarkdown markdown={I18n.t(`${texts}.markdown`)} />}
          <PrimaryButton
            title={I18n.t(`${texts}.connectCta`)}
            onPress={() => {
              toConnect.current = provider;
              onClose();
            }}
            style={styles.connect}
            testID="trackerConnectCta"
          />
          <Disclaimer />
        </ScrollView>
      )}
    </FullSheet>
  );
}

function Disclaimer() {
  const [text, link] = I18n.t('HealthTrackerSettings.modal.trackerDisclaimer', { returnObjects: true });
  return (
    <Typography variant="bodySmall" color="dim">
      {text}
      <Typography
        variant="bodySmallBold"
        color="accent"
        role="link"
        style={styles.link}
        onPress={() => openLink(privacyUrl())}
        testID="trackerDisclaimerLink"
      >
        {link}
      </Typography>
    </Typography>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  title: { flex: 1 },
  connect: { marginHorizontal: 0 },
  content: { gap: baseMargin, padding: baseMargin * 1.5, paddingBottom: baseMargin * 2 + bottomSpace },
  tracker: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2 },
  alert: {
    flexDirection: 'row',
    gap: baseMargin / 2,
    padding: baseMargin,
    borderRadius: 16,
    backgroundColor: Colors.bannerBg,
  },
  alertText: { flexShrink: 1 },
  link: { textDecorationLine: 'underline' },
});
