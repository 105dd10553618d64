import { type FieldPath, type FieldPathValue, type FieldValues, useController } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { convertStringToDate, STORE_DATE } from '../../Core/dates';
import { dayjs } from '../../I18n/dates';
import { device } from '../../Platform/device';
import { Colors, Metrics } from '../../Themes';
import { Glyph } from '../pictures/Glyph';
import type { BoundField } from './boundField';
import DateSheet from './DateSheet';
import { isSheetInField } from './datePlace';
import { FormTextInput, type FormTextInputProps } from './FormTextInput';

export type ControllerDatePickerProps<Values extends FieldValues, Name extends FieldPath<Values>> = BoundField<
  Values,
  Name
> &
  Pick<
    FormTextInputProps,
    'testID' | 'label' | 'isFocused' | 'infotip' | 'onFocus' | 'onSubmitEditing' | 'disabled' | 'placeholder'
  > & {
    /** The date that the sheet shows first, such as "2024-01-05"; normally the field's value. */
    value?: string | null;
    /** The form's `setValue`. */
    setValue: (name: Name, value: FieldPathValue<Values, Name>) => void;
    /** The member has finished with the date sheet, so the caller removes the focus. */
    onSelect?: () => void;
  };

const styles = StyleSheet.create({
  panel: { marginBottom: Metrics.baseMargin },
  button: { position: 'absolute', right: 0, top: 0, width: 46, height: 46 },
  picture: { position: 'absolute', right: 13, top: 13 },
});

function dateOf(text?: string | null): Date | undefined {
  const date = text ? convertStringToDate(text) : undefined;
  return date && !Number.isNaN(date.getTime()) ? date : undefined;
}

/** A date that members can type, or choose in a sheet that opens while the field has the focus. */
export function ControllerDatePicker<Values extends FieldValues, Name extends FieldPath<Values>>({
  control,
  name,
  rules,
  value,
  setValue,
  onSelect,
  ...input
}: ControllerDatePickerProps<Values, Name>) {
  const { field, fieldState } = useController({ control, name, rules });

  const onPick = (_event: unknown, date?: Date) => {
    if (date) setValue(name, dayjs(date).format(STORE_DATE) as FieldPathValue<Values, Name>);
    // Android's dialog closes itself, whether a date was chosen or not.
    if (device.platform === 'android') onSelect?.();
  };

  const sheet = input.isFocused && (
    <DateSheet
      date={dateOf(value)}
      onChange={onPick}
      onDone={onSelect}
      isOverlay={isSheetInField}
      aria-label={input.label}
    />
  );
  return (
    <>
      <FormTextInput
        {...input}
        ref={field.ref}
        value={field.value ?? ''}
        onChangeText={field.onChange}
        onBlur={field.onBlur}
        error={fieldState.error?.message}
        returnKeyType="next"
        atEnd={
          isSheetInField &&
          sheet && (
            <View style={styles.button}>
              <Glyph name="calendar-blank" size={Metrics.icons.small} color={Colors.text} style={styles.picture} />
              {sheet}
            </View>
          )
        }
      />
      {!isSheetInField && sheet && <View style={styles.panel}>{sheet}</View>}
    </>
  );
}

export default ControllerDatePicker;
