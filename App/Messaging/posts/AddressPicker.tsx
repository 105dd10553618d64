import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ActionCard } from '../../Components/cards/ActionCard';
import { device } from '../../Platform/device';
import type { PlaceRecord } from '../../Platform/places.types';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppSelector } from '../../Store/hooks';
import { useChat, usePost } from '../conversation/contexts';
import { areaAround, getSelectedAddressPayload } from '../placeAnswers';
import { trackPress } from '../trackPress';
import { useOneAnswer } from '../useOneAnswer';
import { AddressSearchCard } from './AddressSearchCard';
import { PlaceSearchWindow } from './PlaceSearchWindow';

const NEAR = 10_000;

function useQuestion() {
  const { button, place_type, payload_template } = usePost().post.props ?? {};
  const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined);
  const type = textOf(place_type);
  return {
    title: textOf(button),
    type,
    answerWith: (place: PlaceRecord) => getSelectedAddressPayload(place, type, textOf(payload_template)),
  };
}

/** The chosen place replaces the text field, and the member sends it from there. */
function PhonePicker() {
  const { title, type, answerWith } = useQuestion();
  const { setSelectedAddress } = useChat();
  const { location } = useAppSelector(selectPatientProfile);
  const [isOpen, setIsOpen] = useState(false);

  const { latitude, longitude } = typeof location === 'object' ? location : {};
  const locationBias = latitude && longitude ? areaAround({ latitude, longitude }, NEAR) : undefined;

  return (
    <>
      <ActionCard
        title={title}
        iconName={type === 'establishment' ? 'pill' : 'map-marker'}
        onPress={() => {
          trackPress('Address picker tap');
          setIsOpen(true);
        }}
      />
      {isOpen && (
        <PlaceSearchWindow
          title={title}
          options={{ type, locationBias }}
          onClose={() => setIsOpen(false)}
          onPick={(place) => {
            setIsOpen(false);
            setSelectedAddress(answerWith(place));
          }}
        />
      )}
    </>
  );
}

function BrowserPicker() {
  const { title, type, answerWith } = useQuestion();
  const { sendTextWithPayload } = useChat();
  const answerOnce = useOneAnswer();
  return (
    <AddressSearchCard
      title={title}
      placeholder={title}
      type={type}
      style={styles.card}
      onSubmitCallback={(place) => {
        const { addressInfo, payload, payloadTemplate } = answerWith(place);
        answerOnce(() => {
          trackPress('Address confirmed');
          sendTextWithPayload({ message: addressInfo.address ?? '', payload, payloadTemplate, flags: { addressInfo } });
        });
      }}
    />
  );
}

/** Asks for an address, or for a business such as a pharmacy. */
export const AddressPicker = memo(device.platform === 'web' ? BrowserPicker : PhonePicker);

const styles = StyleSheet.create({ card: { flexGrow: 1, flexShrink: 1, maxWidth: 600, marginBottom: 6 } });
