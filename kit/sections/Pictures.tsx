import { type ComponentType, createElement } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import type { DrawingProps } from '../../App/Components/pictures/Svg.types';
import { Typography } from '../../App/Components/texts/Typography';
import { Colors, Images } from '../../App/Themes';
import { Example, Section } from '../Section';

type Drawing = ComponentType<DrawingProps>;
type Picture = { name: string; source: ImageSourcePropType | Drawing };

const isDrawing = (value: unknown): value is Drawing => typeof value === 'function';
const isPicture = (value: object): value is { uri: string } => 'uri' in value;

/** Turns the nested groups of pictures into one list. */
const gather = (table: object, prefix = ''): Picture[] =>
  Object.entries(table).flatMap(([key, value]) => {
    const name = prefix + key;
    return isDrawing(value) || isPicture(value) ? [{ name, source: value }] : gather(value, `${name}.`);
  });

const pictures = gather(Images);

/** Symbols in one colour, which each screen replaces with its own. */
const SYMBOLS = /^(back|close|body|pinch|capture)Icon|^question|^hangUp|^poorConnection|^mic|^switchCamera|^video$/;

const Show = ({ name, source }: Picture) => (
  <View style={styles.place}>
    <View style={styles.frame}>
      {isDrawing(source) ? (
        createElement(source, {
          width: 40,
          height: 40,
          fill: Colors.text,
          fillLine: Colors.text,
          accentFillLine: Colors.accent,
          fillLineInverted: Colors.textInverted,
        })
      ) : (
        <Image
          source={source}
          resizeMode="contain"
          style={styles.picture}
          tintColor={SYMBOLS.test(name) ? Colors.text : undefined}
          alt=""
        />
      )}
    </View>
    <Typography variant="caption" align="center">
      {name}
    </Typography>
  </View>
);

export const Pictures = () => (
  <Section id="pictures" title="Pictures and icons">
    <Example name="Drawings take their colours from the caller" style={{ alignItems: 'flex-start' }}>
      {pictures
        .filter(({ source }) => isDrawing(source))
        .map((picture) => (
          <Show key={picture.name} {...picture} />
        ))}
    </Example>
    <Example name="Pictures" style={{ alignItems: 'flex-start' }}>
      {pictures
        .filter(({ source }) => !isDrawing(source))
        .map((picture) => (
          <Show key={picture.name} {...picture} />
        ))}
    </Example>
  </Section>
);

const styles = StyleSheet.create({
  place: { width: 160, gap: 4 },
  frame: { height: 100, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 160, height: 100 },
});
