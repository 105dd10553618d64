import { type FieldPath, type FieldPathValue, type FieldValues, useController } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { convertStringToDate, STORE_DATE } from '../Core/dates';
import { dayjs } from '../I18n/dates';
import { device } from '../Platform/device';
import { Metrics } from '../Themes';
import type { BoundField } from './boundField';
import DateSheet from './DateSheet';
import { FormTextInput, type FormTextInputProps } from './FormTextInput';

export type ControllerDatePickerProps<Values extends FieldValues, Name extends FieldPath<Values>> = BoundField<
  Values,
  Name
> &
  Pick<FormTextInputProps, 'testID' | 'label' | 'isFocused' | 'infotip' | 'onFocus' | 'disabled' | 'placeholder'> & {
    /** Where the date sheet opens, "2024-01-05": normally what the field holds. */
    value?: string | null;
    /** The form's setter. */
    setValue: (name: Name, value: FieldPathValue<Values, Name>) => void;
    /** The member is done with the date sheet, and its owner takes the focus away. */
    onSelect?: () => void;
  };

const styles = StyleSheet.create({ sheet: { marginBottom: Metrics.baseMargin } });

function dateOf(text?: string | null): Date | undefined {
  const date = text ? convertStringToDate(text) : undefined;
  return date && !Number.isNaN(date.getTime()) ? date : undefined;
}

/** A date that can be typed, or picked in the sheet that stands under the field while its owner calls it focused. */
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
    // Android's window closes on a pick and on cancel alike.
    if (device.platform === 'android') onSelect?.();
  };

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
      />
      {input.isFocused && (
        <View style={styles.sheet}>
          <DateSheet date={dateOf(value)} onChange={onPick} onDone={onSelect} aria-label={input.label} />
        </View>
      )}
    </>
  );
}

export default ControllerDatePicker;
