import { Colors, Images } from '../../Themes';

export const SendIcon = ({ isMuted = false }) => (
  <Images.sendMessage
    width={20}
    height={20}
    accentFillLine={isMuted ? Colors.buttonSecondaryDisabled : Colors.accent}
  />
);
