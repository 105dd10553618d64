import { StyleSheet, View } from 'react-native';
import { SecondaryButton } from '../../Components/buttons/Buttons';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';

/** How much activity the World Health Organization recommends. */
export const WHOBanner = ({ onCtaPress }: { onCtaPress: () => void }) => (
  <View style={styles.banner} testID="WHOBanner">
    <Icon variant="materialIcons" src="directions-run" size={Metrics.icons.large} color="text" />
    <Typography align="center" style={styles.copy}>
      {I18n.t('RecentActiveHistoryScreen.whoBanner.copy')}
    </Typography>
    <SecondaryButton
      title={I18n.t('RecentActiveHistoryScreen.whoBanner.cta')}
      analyticsName="Find out more"
      onPress={onCtaPress}
    />
  </View>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    gap: baseMargin,
    margin: baseMargin,
    padding: baseMargin * 1.5,
    borderRadius: baseMargin,
    backgroundColor: Colors.bannerBg,
  },
  copy: { lineHeight: 20 },
});
