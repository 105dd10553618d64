import { Image, StyleSheet } from 'react-native';
import { PrimaryButton } from '../Components/buttons/Buttons';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { Typography } from '../Components/texts/Typography';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { I18n } from '../I18n/I18n';
import type { TextKey } from '../I18n/textKeys';
import { Colors, Images } from '../Themes';
import { gateStyles, wideButton } from './gateStyles';

type Props = {
  /** Keys of the texts. The button's key is also its name in analytics. */
  infoText: TextKey;
  button: TextKey;
  onPress: () => void;
  pictureHeight: number;
  /** Uses the background colour of cards, and has no footer. */
  isPlain?: boolean;
};

/** Explains why the care team needs the member's location, and has one button. */
export function LocationPage({ infoText, button, onPress, pictureHeight, isPlain }: Props) {
  return (
    <NoticeBarContainer float>
      <ResponsiveScrollView
        style={[gateStyles.page, isPlain && styles.plain]}
        contentContainerInnerStyle={gateStyles.column}
      >
        <Image source={Images.geolocation} resizeMode="contain" style={[styles.picture, { height: pictureHeight }]} />
        <Typography align="center">{I18n.t(infoText)}</Typography>
        <PrimaryButton style={wideButton} title={I18n.t(button)} analyticsName={button} onPress={onPress} />
        {!isPlain && <TessarinBranding />}
      </ResponsiveScrollView>
    </NoticeBarContainer>
  );
}

const styles = StyleSheet.create({
  plain: { backgroundColor: Colors.elementsBg },
  picture: { width: '100%' },
});
