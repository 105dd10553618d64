import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from 'styled-components/native';
import { Typography } from '../../App/Components/texts/Typography';
import { Colors, Fonts } from '../../App/Themes';
import { Example, Section } from '../Section';

type Table = Readonly<Record<string, string>>;

const Swatches = ({ colors }: { colors: Table }) =>
  Object.entries(colors).map(([name, value]) => (
    <View key={name} style={styles.swatch}>
      <View style={[styles.colour, { backgroundColor: value }]} />
      <Typography variant="caption">{name}</Typography>
      <Typography variant="caption">{value}</Typography>
    </View>
  ));

export function Tokens() {
  const { name, colors } = useTheme();
  return (
    <Section id="tokens" title="Colours and type">
      <Example name={`Theme of the tenant: ${name}`} style={styles.swatches}>
        <Swatches colors={colors} />
      </Example>
      <Example name="Colour roles, the same for every tenant" style={styles.swatches}>
        <Swatches colors={Colors} />
      </Example>
      <Example name="Font presets">
        {Object.entries(Fonts.style).map(([preset, style]) => (
          <Text key={preset} style={[style, { color: Colors.text }]}>
            {preset}
          </Text>
        ))}
      </Example>
    </Section>
  );
}

const styles = StyleSheet.create({
  swatches: { alignItems: 'flex-start' },
  swatch: { width: 104, gap: 2 },
  colour: { height: 40, borderRadius: 8, borderWidth: 1, borderColor: Colors.elementsBorder },
});
