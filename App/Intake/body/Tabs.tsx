import { StyleSheet } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { ArrowGroup } from '../../Components/forms/ArrowGroup';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { readerRules } from '../../Platform/readerRules';
import { Colors, Metrics } from '../../Themes';

type Tab = {
  title: string;
  /** A Material Design Icons name. */
  icon?: string;
  testID?: string;
};

type TabsProps = {
  tabs: readonly Tab[];
  /** Index of the open tab. */
  value: number;
  onChange: (index: number) => void;
  analyticsName: string;
};

/** A small bar of tabs above the card's content. */
export const Tabs = ({ tabs, value, onChange, analyticsName }: TabsProps) => (
  <ArrowGroup style={styles.bar} role="tablist">
    {tabs.map(({ title, icon, testID }, index) => {
      const color = index === value ? 'text' : 'dim';
      return (
        <TessarinTouchableOpacity
          key={title}
          analyticsName={`${analyticsName}.tab.pressed: ${title}`}
          accessibilityRole={readerRules.tabRole}
          aria-selected={index === value}
          onPress={() => onChange(index)}
          style={[styles.tab, index === value && styles.open]}
          testID={testID}
        >
          {!!icon && <Icon variant="material" src={icon} size={15} color={color} />}
          <Typography variant="bodySmallBold" color={color}>
            {title}
          </Typography>
        </TessarinTouchableOpacity>
      );
    })}
  </ArrowGroup>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    backgroundColor: Colors.elementsBg,
    borderBottomWidth: 1,
    borderBottomColor: Colors.elementsBorder,
  },
  tab: {
    flexGrow: 0.2,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.baseMargin / 4,
    paddingHorizontal: Metrics.baseMargin / 2,
  },
  open: { borderBottomWidth: 2, borderBottomColor: Colors.text },
});
