import { StyleSheet, View } from 'react-native';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import type { HabitState } from '../state/records';

/** Marks the habits that the member has now, or had before. */
export const HabitStateLabel = ({ state }: { state?: HabitState }) =>
  state === 'ongoing' || state === 'completed' ? (
    <View style={styles.label}>
      <Icon variant="materialIcons" src="done" color="accent" />
      <Typography variant="bodySmall" style={styles.text}>
        {I18n.t(`ExploreHabitsScreen.habitState.${state}`)}
      </Typography>
    </View>
  ) : null;

const styles = StyleSheet.create({
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { flexShrink: 1 },
});
