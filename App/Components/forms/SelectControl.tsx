import { Picker as SystemPicker } from '@react-native-picker/picker';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { I18n } from '../../I18n/I18n';
import { device } from '../../Platform/device';
import { Colors, Fonts, Metrics } from '../../Themes';
import { ModalWindow } from '../windows/ModalWindow';
import { FormInputStyles } from './FormInputStyles';
import { positionOf, type SelectControlProps } from './SelectControl.types';
import { SelectIcon } from './SelectIcon';

const styles = StyleSheet.create({
  field: { justifyContent: 'center' },
  // The surrounding field already has a border and a background.
  text: {
    height: undefined,
    paddingHorizontal: 0,
    paddingRight: 24,
    backgroundColor: undefined,
    elevation: undefined,
    boxShadow: undefined,
  },
  // Nobody sees it. Android hides fully transparent views from screen readers, too.
  overField: { ...StyleSheet.absoluteFill, opacity: 0.02 },
  // On iPhones. Otherwise the text would have the system's colours, which may have changed since the app has started.
  wheel: { color: Colors.text },
  bottom: { flex: 1, justifyContent: 'flex-end' },
  panel: { backgroundColor: Colors.elementsBg, paddingBottom: Metrics.bottomSpace },
  bar: { alignItems: 'flex-end', backgroundColor: Colors.contrastElementBg },
  done: { ...Fonts.style.subheaderBold, color: Colors.text, padding: Metrics.baseMargin },
});

/** The phone's own picker: a wheel with a "Done" bar on iOS, a dialog on Android. */
export function SelectControl<Value>(props: SelectControlProps<Value>) {
  const { value, onValueChange, onFocus, items, placeholder = '', disabled, label } = props;
  const [isWheelShown, setIsWheelShown] = useState(false);
  const isIos = device.platform === 'ios';
  const look = disabled ? FormInputStyles.disabledPickerStyles : FormInputStyles.pickerStyles;
  const input = isIos ? look.inputIOS : look.inputAndroid;
  const chosen = positionOf(items, value);
  const text = items[chosen]?.label;

  const chooser = (
    <SystemPicker
      selectedValue={chosen}
      onValueChange={(position) => onValueChange?.(items[position]?.value ?? null)}
      enabled={!disabled}
      prompt={placeholder}
      accessibilityLabel={label}
      onFocus={isIos ? undefined : onFocus}
      style={isIos ? undefined : styles.overField}
      itemStyle={styles.wheel}
    >
      {[{ label: placeholder }, ...items].map((item, position) => (
        <SystemPicker.Item key={item.label} label={item.label} value={position - 1} />
      ))}
    </SystemPicker>
  );

  const field = (
    <View style={[input, styles.field]}>
      <Text numberOfLines={1} style={[input, !text && look.placeholder, styles.text]}>
        {text ?? placeholder}
      </Text>
      <SelectIcon disabled={disabled} />
    </View>
  );

  if (!isIos) {
    return (
      <View>
        {field}
        {chooser}
      </View>
    );
  }

  const openWheel = () => {
    setIsWheelShown(true);
    onFocus?.();
  };
  const closeWheel = () => setIsWheelShown(false);
  return (
    <>
      {/* iPhones don't know the role "combobox". */}
      <Pressable onPress={openWheel} disabled={disabled} role="button" aria-label={label} aria-valuetext={text}>
        {field}
      </Pressable>
      <ModalWindow visible={isWheelShown} animationType="slide" onRequestClose={closeWheel} label={label}>
        <View style={styles.bottom}>
          <Pressable style={StyleSheet.absoluteFill} onPress={closeWheel} accessible={false} />
          <View style={styles.panel}>
            <View style={styles.bar}>
              <TouchableOpacity onPress={closeWheel} accessibilityRole="button">
                <Text style={styles.done}>{I18n.t('Common.formNavBar.done')}</Text>
              </TouchableOpacity>
            </View>
            {chooser}
          </View>
        </View>
      </ModalWindow>
    </>
  );
}
