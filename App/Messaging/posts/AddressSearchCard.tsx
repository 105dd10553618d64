import { useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { SearchCard } from '../../Components/cards/SearchCard';
import { I18n } from '../../I18n/I18n';
import type { PlaceRecord } from '../../Platform/places.types';
import { usePlacesSearch } from '../usePlacesSearch';
import { PlaceResults } from './PlaceResults';

type AddressSearchCardProps = {
  title?: string;
  placeholder?: string;
  /** The type of place to look for. */
  type?: string;
  disabled?: boolean;
  onSubmitCallback: (place: PlaceRecord) => void;
  style?: StyleProp<ViewStyle>;
};

/** Searches for places and passes on the one that the member chooses. */
export function AddressSearchCard({
  title,
  placeholder,
  type,
  disabled,
  onSubmitCallback,
  style,
}: AddressSearchCardProps) {
  const [text, setText] = useState('');
  const [selected, setSelected] = useState<string>();
  const [isLookingUp, setIsLookingUp] = useState(false);
  const [state, search, lookUpPlace] = usePlacesSearch({ type });

  useEffect(() => search(text.trim()), [text, search]);

  async function submit() {
    if (disabled || !selected) return;
    setIsLookingUp(true);
    try {
      onSubmitCallback(await lookUpPlace(selected));
    } catch {
      // The place stays selected, so the member can submit it again.
    }
    setIsLookingUp(false);
  }

  return (
    <SearchCard
      title={title}
      placeholder={placeholder}
      style={style}
      disabled={disabled}
      searchTerm={text}
      onTextChange={setText}
      onClearSearchButtonPress={() => setText('')}
      running={state.running || isLookingUp}
      content={
        <PlaceResults
          text={text}
          search={state}
          selected={selected}
          onPress={(placeID) => setSelected(placeID === selected ? undefined : placeID)}
        />
      }
      ctaTitle={I18n.t('AddressSearchCard.confirm')}
      ctaOnPress={submit}
      ctaDisabled={!selected || isLookingUp}
    />
  );
}
