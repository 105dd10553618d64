import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { Icon } from '../Components/pictures/Icon';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';

type Props = { onPress: () => void; testID?: string };

const room = { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const;

/** The sign that each phone has for sharing. Browsers have none. */
export const ButtonShare = ({ onPress, testID }: Props) =>
  device.platform === 'web' ? null : (
    <TessarinTouchableOpacity
      onPress={onPress}
      accessibilityRole="button"
      aria-label={I18n.t('AccessibilityIcons.share')}
      style={room}
      testID={testID}
    >
      <Icon variant="materialIcons" src={device.platform === 'ios' ? 'ios-share' : 'share'} size={28} color="text" />
    </TessarinTouchableOpacity>
  );
