import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { SearchField } from '../../Components/forms/SearchField';
import { ProgressBar } from '../../Components/motion/ProgressBar';
import { Icon } from '../../Components/pictures/Icon';
import { ModalWindow } from '../../Components/windows/ModalWindow';
import { Toast } from '../../Components/windows/Toast';
import { toast } from '../../Components/windows/toasts';
import { I18n } from '../../I18n/I18n';
import { errors } from '../../Platform/errors';
import type { PlaceRecord, PlaceSearch } from '../../Platform/places.types';
import { Colors, Metrics } from '../../Themes';
import { usePlacesSearch } from '../usePlacesSearch';
import { PlaceResults } from './PlaceResults';

type PlaceSearchWindowProps = {
  title?: string;
  options: PlaceSearch;
  onPick: (place: PlaceRecord) => void;
  onClose: () => void;
};

/** On phones, members search for a place on a separate screen. A press on a result selects it. */
export function PlaceSearchWindow({ title, options, onPick, onClose }: PlaceSearchWindowProps) {
  const [text, setText] = useState('');
  const [isPicking, setIsPicking] = useState(false);
  const [state, search, lookUpPlace] = usePlacesSearch(options, 300);
  useEffect(() => search(text.trim()), [text, search]);

  async function pick(placeID: string) {
    if (isPicking) return;
    setIsPicking(true);
    try {
      onPick(await lookUpPlace(placeID));
    } catch (error) {
      errors.captureException(error);
      setIsPicking(false);
      toast.show({ type: 'error', text1: I18n.t('AddressSearchCard.error') });
    }
  }

  return (
    <ModalWindow visible transparent={false} animationType="slide" label={title} onRequestClose={onClose}>
      <View style={styles.page}>
        <View style={styles.header}>
          <TouchableOpacity
            onPress={onClose}
            accessibilityRole="button"
            aria-label={I18n.t('AccessibilityIcons.close')}
            style={styles.close}
          >
            <Icon variant="material" src="close" size={24} color="text" />
          </TouchableOpacity>
          <SearchField
            style={styles.field}
            placeholder={title}
            value={text}
            onChange={setText}
            showClearButton={text !== ''}
            onClearButtonPress={() => setText('')}
            autoFocus
          />
        </View>
        <ProgressBar total={1} current={1} processing show={state.running || isPicking} />
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.results}>
          <PlaceResults text={text} search={state} onPress={pick} />
        </ScrollView>
      </View>
      <Toast />
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: Metrics.statusBarHeight, backgroundColor: Colors.appBg },
  header: { flexDirection: 'row', alignItems: 'center', padding: Metrics.baseMargin / 2 },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  field: { flex: 1 },
  results: { paddingBottom: Metrics.bottomSpace },
});
