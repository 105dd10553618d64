import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from 'styled-components/native';
import { Checkbox } from '../Components/forms/Checkbox';
import { ShadowView } from '../Components/layout/ShadowView';
import { Typography } from '../Components/texts/Typography';
import { Metrics } from '../Themes';

type Props = {
  title: string;
  subtitle?: string;
  icon?: ReactNode;
  isSelected: boolean;
  onPress: () => void;
  testID?: string;
};

/** A card with a checkbox. Pressing anywhere on the card ticks it. */
export function SelectableCard({ title, subtitle, icon, isSelected, onPress, testID }: Props) {
  const { colors } = useTheme();
  return (
    <ShadowView isSelected={isSelected} testID={testID}>
      {/* Only for touch and mouse, because keyboards and screen readers use the checkbox. */}
      <Pressable
        onPress={onPress}
        tabIndex={-1}
        accessible={false}
        style={[styles.row, { backgroundColor: isSelected ? colors.textInverted : colors.elementsBg }]}
      >
        <View style={styles.texts}>
          {icon}
          <Typography variant="h3">{title}</Typography>
          {subtitle && <Typography variant="bodySmall">{subtitle}</Typography>}
        </View>
        <Checkbox
          status={isSelected ? 'checked' : 'unchecked'}
          onPress={onPress}
          aria-label={[title, subtitle].filter(Boolean).join('. ')}
        />
      </Pressable>
    </ShadowView>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: baseMargin,
    padding: baseMargin,
    borderRadius: baseMargin / 2,
  },
  texts: { flex: 1, gap: baseMargin / 2 },
});
