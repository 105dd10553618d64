import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '../../Components/buttons/Button';
import { Glyph } from '../../Components/pictures/Glyph';
import { Typography } from '../../Components/texts/Typography';
import { Colors, Metrics } from '../../Themes';

type CancelNoticeProps = {
  title: string;
  description: string;
  button: Pick<ButtonProps, 'title' | 'analyticsName' | 'testID' | 'onPress' | 'isLoading'>;
};

/** Explains what cancelling means, above the button that does it. Used by the sheets that ask for confirmation. */
export const CancelNotice = ({ title, description, button }: CancelNoticeProps) => (
  <View style={styles.content}>
    <View style={styles.box}>
      <View style={styles.row}>
        <Glyph name="error-outline" size={16} color={Colors.text} />
        <Typography variant="bodyNormalBold" style={styles.title}>
          {title}
        </Typography>
      </View>
      <Typography>{description}</Typography>
    </View>
    <Button variant="tertiaryAlert" widthVariant="full" textColor="error" {...button} />
  </View>
);

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  content: {
    width: '100%',
    maxWidth: 550,
    alignSelf: 'center',
    gap: baseMargin,
    padding: baseMargin,
    paddingBottom: baseMargin + bottomSpace,
  },
  box: { gap: baseMargin / 2, padding: baseMargin, borderRadius: baseMargin, backgroundColor: Colors.bannerBg },
  row: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2 },
  title: { flexShrink: 1 },
});
