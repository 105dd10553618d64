import { View } from 'react-native';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { Tooltip } from '../../Components/windows/Tooltip';
import { I18n } from '../../I18n/I18n';
import { Images } from '../../Themes';

type PictureHelpProps = { analyticsName: string; title?: string; text: string; onOpen?: () => void };

/** A question mark that explains how to point at a picture. */
export const PictureHelp = ({ analyticsName, title, text, onOpen }: PictureHelpProps) => (
  <Tooltip
    analyticsName={analyticsName}
    label={I18n.t('HelpScreen.title')}
    closingName="Overlay"
    onOpen={onOpen}
    content={
      <>
        {title && (
          <Typography variant="subheaderBold" align="center" color="textInverted">
            {title}
          </Typography>
        )}
        <Typography variant="bodySmall" align="center" color="textInverted">
          {text}
        </Typography>
      </>
    }
  >
    {/* Makes the 20-point icon 44 points wide, so that it is easy to press. */}
    <View style={{ padding: 12 }}>
      <Icon variant="image" src={Images.questionMarkCircle} size={20} color="accent" />
    </View>
  </Tooltip>
);
