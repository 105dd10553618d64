import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { dayjs } from '../../I18n/dates';

type Props = {
  /** Starts with Monday. */
  value: boolean[];
  onChange: (value: boolean[]) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A checkbox for each day of the week. */
export const WeekDayPicker = ({ value, onChange, disabled, style }: Props) => (
  <View style={[styles.week, style]}>
    {value.map((isOn, index) => {
      const name = dayjs()
        .isoWeekday(index + 1)
        .format('dddd');
      return (
        <TessarinTouchableOpacity
          key={name}
          onPress={() => onChange(value.with(index, !isOn))}
          disabled={disabled}
          accessibilityRole="checkbox"
          aria-checked={isOn}
          aria-label={name}
          style={[styles.day, disabled && styles.disabled]}
          testID="daySelecor"
        >
          <Typography variant="bodySmall">{name.charAt(0).toUpperCase()}</Typography>
          <Icon variant="materialIcons" src={isOn ? 'check-box' : 'check-box-outline-blank'} size={24} color="text" />
        </TessarinTouchableOpacity>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  day: { flex: 1, alignItems: 'center', gap: 4, minHeight: 44 },
  disabled: { opacity: 0.5 },
});
