import { ScrollView, StyleSheet, View } from 'react-native';
import { device } from '../../Platform/device';
import { Metrics } from '../../Themes';
import { asToggle } from './asToggle';
import { ChangingButton, SecondaryActiveButton, SecondaryButton } from './Buttons';

export type Toggle = {
  name: string;
  title: string;
  /** If false, the category is hidden, because it has nothing for this member. */
  hasContent?: boolean;
};

type Props = {
  toggles: readonly Toggle[];
  /** The index of the open category. */
  active: number;
  /** Called with the index of the pressed category. */
  onChange: (position: number) => void;
  /** Without a margin at the top. */
  slim?: boolean;
};

/** A row of categories, one of which is open. */
export function Toggles({ toggles, active, onChange, slim = false }: Props) {
  const buttons = toggles.map((toggle, position) => {
    if (toggle.hasContent === false) return null;
    const isActive = position === active;
    return (
      <ChangingButton
        key={toggle.name}
        as={isActive ? SecondaryActiveButton : SecondaryButton}
        title={toggle.title}
        onPress={() => onChange(position)}
        {...asToggle(isActive)}
        style={[styles.toggle, position === 0 && styles.first, position === toggles.length - 1 && styles.last]}
      />
    );
  });
  if (device.platform === 'web') return <View style={styles.rows}>{buttons}</View>;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={[styles.bar, !slim && styles.roomAbove]}>
      {buttons}
    </ScrollView>
  );
}

export default Toggles;

const { baseMargin } = Metrics;
const isInRows = device.platform === 'web';

const styles = StyleSheet.create({
  rows: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: baseMargin,
    marginTop: baseMargin * 1.5,
    paddingHorizontal: baseMargin,
  },
  bar: { flexGrow: 0 },
  roomAbove: { marginTop: baseMargin * 1.5 },
  toggle: { marginTop: 0, marginBottom: 0, marginHorizontal: baseMargin * 0.3 },
  first: isInRows ? {} : { marginLeft: baseMargin * 1.2 },
  last: isInRows ? {} : { marginRight: baseMargin * 1.2 },
});
