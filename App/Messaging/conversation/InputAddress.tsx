import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { openLink } from '../../Core/openLink';
import { I18n } from '../../I18n/I18n';
import { trackPress } from '../trackPress';
import { ComposerCard } from './ComposerCard';
import { type AddressInfo, useChat } from './contexts';

/** Both parts are encoded, because a "#" in a street name would otherwise cut off the rest of the link. */
export const mapsLinkTo = ({ address = '', placeId = '' }: AddressInfo): string =>
  `https://www.google.com/maps/search/?api=1&query=${encodeURIComponent(address)}&query_place_id=${encodeURIComponent(placeId)}`;

/** A chosen address that the member still has to confirm. */
export function InputAddress() {
  const { selectedAddress, setSelectedAddress, sendTextWithPayload } = useChat();
  if (!selectedAddress) return null;
  const { addressInfo, payload, payloadTemplate } = selectedAddress;
  const { address = '', name, phoneNumber, placeType } = addressInfo;

  function show() {
    trackPress('Address tapped');
    openLink(mapsLinkTo(addressInfo));
  }
  function cancel() {
    trackPress('Address canceled');
    setSelectedAddress(null);
  }
  function confirm() {
    trackPress('Address confirmed');
    sendTextWithPayload({ message: address, payload, payloadTemplate, flags: { addressInfo } });
    setSelectedAddress(null);
  }

  return (
    <ComposerCard onCancel={cancel} onSubmit={confirm}>
      <TouchableOpacity accessibilityRole="link" onPress={show} style={styles.place}>
        <Icon variant="material" src={placeType === 'establishment' ? 'pill' : 'map-marker'} size={24} color="accent" />
        <View style={styles.texts}>
          <Typography variant="h4">
            {placeType === 'address' ? I18n.t('ConversationScreen.locationType.home') : name}
          </Typography>
          <Typography>{address}</Typography>
          {!!phoneNumber && <Typography>{phoneNumber}</Typography>}
        </View>
      </TouchableOpacity>
    </ComposerCard>
  );
}

const styles = StyleSheet.create({
  place: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  texts: { flexShrink: 1 },
});
