import { Image, StyleSheet, Text, View } from 'react-native';
import { ComponentConfigs } from '../Themes/componentConfigs';

type Field = 'name' | 'number' | 'expiry';
type Props = Partial<Record<Field, string>> & { focused?: Field; testID?: string };

const { creditCardForm } = ComponentConfigs;

/** A picture of the card, with placeholders for unknown fields. */
export function CreditCard({ focused, testID, ...known }: Props) {
  const text = (field: Field) => {
    const isFaint = !known[field] || (focused && focused !== field);
    return (
      <Text allowFontScaling={false} style={[styles.text, styles[field], isFaint && styles.faint]}>
        {known[field] || placeholder[field]}
      </Text>
    );
  };
  const { placeholder } = creditCardForm;
  return (
    <View style={styles.card} testID={testID}>
      <Image source={creditCardForm.imageFront} resizeMode="contain" style={styles.picture} />
      {text('number')}
      {text('name')}
      {text('expiry')}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: 300, height: 190, alignSelf: 'center' },
  picture: { width: 300, height: 190 },
  // The card is dark in every theme.
  text: { position: 'absolute', color: 'white', fontSize: 16 },
  faint: { opacity: 0.75 },
  number: { left: 24, top: 92, fontSize: 21, letterSpacing: 1 },
  name: { left: 24, bottom: 20, maxWidth: 180 },
  expiry: { right: 24, bottom: 20 },
});
