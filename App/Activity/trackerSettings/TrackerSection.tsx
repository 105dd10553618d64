import { Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Spinner } from '../../Components/motion/Spinner';
import { Icon, type IconSource } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { timeAgo } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { Colors, colorScheme, Images, Metrics } from '../../Themes';
import type { ThemeColor } from '../../Themes/tenantThemes';

const pictures = Images.trackers as Readonly<Record<string, ImageSourcePropType>>;

export const TrackerName = ({ provider }: { provider: string }) => (
  <>
    {Object.hasOwn(pictures, provider) && <Image source={pictures[provider]} style={styles.picture} />}
    <Typography variant="bodyLargeBold" style={styles.name}>
      {I18n.t(`HealthTrackerSettings.trackerProviders.${provider}`)}
    </Typography>
  </>
);

export type TrackerSectionProps = {
  provider: string;
  /** Only set for connected trackers. */
  status?: string;
  last_synced_at?: string;
  /** The tracker measures the requested activity. */
  supported: boolean;
  temporaryDisabled?: boolean;
  disabled?: boolean;
  /** The tracker is being connected or removed. */
  modifying?: boolean;
  /** The keys of the button's texts, by the tracker's status. */
  ctaStatusMap: Readonly<Record<string, string>> & { default: string };
  onPress: () => void;
  ctaTestID?: string;
  modifyingTestID?: string;
};

/** A tracker, and the button to connect or remove it. */
export function TrackerSection({
  provider,
  status = 'default',
  last_synced_at,
  supported,
  temporaryDisabled,
  disabled,
  modifying,
  ctaStatusMap,
  onPress,
  ctaTestID = `trackerCta_${provider}`,
  modifyingTestID = `${provider}-modifying`,
}: TrackerSectionProps) {
  const cta = I18n.t(Object.hasOwn(ctaStatusMap, status) ? String(ctaStatusMap[status]) : ctaStatusMap.default);
  return (
    <View style={[styles.row, !supported && styles.unsupported]} testID="tracker">
      <View style={[styles.line, styles.wrapping]}>
        <View style={[styles.line, styles.name]}>
          <TrackerName provider={provider} />
        </View>
        {supported ? (
          <TouchableOpacity
            onPress={onPress}
            disabled={disabled}
            accessibilityRole="button"
            aria-label={`${cta}, ${I18n.t(`HealthTrackerSettings.trackerProviders.${provider}`)}`}
            style={styles.cta}
            testID={ctaTestID}
          >
            {modifying ? (
              <Spinner color="accent" testID={modifyingTestID} />
            ) : (
              <Typography variant="subheaderBold" color="accent">
                {cta}
              </Typography>
            )}
          </TouchableOpacity>
        ) : (
          <Typography color="dim" style={styles.atEnd} testID="notCompatible">
            {I18n.t(`HealthTrackerSettings.ctas.${temporaryDisabled ? 'temporaryDisabled' : 'notCompatible'}`)}
          </Typography>
        )}
      </View>
      {last_synced_at && (
        <Note
          icon="done"
          iconColor="accent"
          testID="trackerSync"
          text={`${I18n.t('HealthTrackerSettings.synced')} ${timeAgo(last_synced_at)}`}
        />
      )}
      {status === 'broken' && (
        <Note
          icon="error"
          iconColor={colorScheme === 'dark' ? 'text' : 'error'}
          testID="trackerReconnect"
          text={I18n.t('HealthTrackerSettings.reconnect')}
        />
      )}
    </View>
  );
}

type NoteProps = { icon: IconSource['src'] & string; iconColor: ThemeColor; text: string; testID: string };

const Note = ({ icon, iconColor, text, testID }: NoteProps) => (
  <View style={styles.line} testID={testID}>
    <Icon variant="materialIcons" src={icon} size={Metrics.icons.tiny} color={iconColor} />
    <Typography variant="bodySmall" style={styles.name}>
      {text}
    </Typography>
  </View>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  row: {
    gap: baseMargin / 2,
    paddingVertical: baseMargin / 2,
    paddingHorizontal: baseMargin * 1.5,
    borderBottomWidth: 1,
    borderBottomColor: Colors.elementsBorder,
    backgroundColor: Colors.elementsBg,
  },
  unsupported: { backgroundColor: Colors.selectedBg },
  line: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2 },
  picture: { width: 45, height: 45, resizeMode: 'cover' },
  // If the name leaves too little room, the button or the reason goes below it.
  wrapping: { flexWrap: 'wrap' },
  name: { flexShrink: 1 },
  atEnd: { marginLeft: 'auto' },
  cta: { marginLeft: 'auto', minHeight: 44, minWidth: 44, justifyContent: 'center' },
});
