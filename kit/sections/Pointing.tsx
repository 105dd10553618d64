import { BodyPartSelector, ImageMapSelector } from '@tessarin/components';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Images } from '../../App/Themes';
import { asked, say } from '../address';
import { Column, Columns, Section } from '../Section';

const onTheCard = { chip: { coords: [0.07, 0.26, 0.23, 0.46] }, wave: { coords: [0.07, 0.6, 0.93, 0.95] } };
const names = { chip: say('Chip', 'Puce'), wave: say('Wave', 'Vague') };
const card = Images.creditCardFrontIllustration as { uri: string };

function Body({ resourceId }: { resourceId: 'male' | 'female' }) {
  const [selected, setSelected] = useState<readonly string[]>(['ore(G)', 'genant(D)']);
  return (
    <View style={styles.body}>
      <BodyPartSelector
        zoom
        maximumZoomScale={8}
        resourceId={resourceId}
        selectedValues={selected}
        onChange={setSelected}
        lang={asked.lng}
      />
    </View>
  );
}

export function Pointing() {
  const [selected, setSelected] = useState<readonly string[]>(['chip']);
  return (
    <Section id="pointing" title="Pictures to point at">
      <Columns>
        <Column>
          <Body resourceId="female" />
        </Column>
        <Column>
          <Body resourceId="male" />
        </Column>
        <Column>
          <View style={styles.card}>
            <ImageMapSelector
              imageSource={card.uri}
              imageRegions={onTheCard}
              names={names}
              selectedRegions={selected}
              onChange={setSelected}
              lang={asked.lng}
            />
          </View>
        </Column>
      </Columns>
    </Section>
  );
}

const styles = StyleSheet.create({
  body: { height: 500 },
  card: { height: 190 },
});
