import { StyleSheet } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { cmsConsultUrl } from '../../Core/UrlBuilders';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { Colors, colorScheme, Metrics } from '../../Themes';

export const Help = () => (
  <TessarinTouchableOpacity
    analyticsName="How trackers work"
    onPress={() =>
      navigate('cmsScreen', {
        uri: cmsConsultUrl('healthTrackers', colorScheme),
        screen: 'cms',
        showShareButton: false,
      })
    }
    style={styles.help}
    testID="help"
  >
    <Typography variant="subheaderBold">{I18n.t('HealthTrackerSettings.help')}</Typography>
    <Icon variant="materialIcons" src="arrow-forward-ios" size={Metrics.icons.tiny} color="accent" />
  </TessarinTouchableOpacity>
);

export const SectionTitle = ({ text }: { text: string }) => (
  <Typography variant="caption" color="secondary" style={styles.title} role="heading" testID="sectionTitle">
    {text}
  </Typography>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  help: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    marginTop: baseMargin,
    paddingHorizontal: baseMargin * 1.5,
    backgroundColor: Colors.appBg,
  },
  title: {
    marginTop: baseMargin * 1.5,
    marginBottom: baseMargin / 2,
    marginHorizontal: baseMargin * 1.5,
    textTransform: 'uppercase',
  },
});
