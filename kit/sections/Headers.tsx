import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../App/Components/buttons/Button';
import { ListItem } from '../../App/Components/cards/ListItem';
import { Header, HeaderWithoutBottomPadding } from '../../App/Components/layout/Header';
import { ResponsiveFlatList } from '../../App/Components/layout/ResponsiveFlatList';
import { ResponsiveScrollView } from '../../App/Components/layout/ResponsiveScrollView';
import { ResponsiveView } from '../../App/Components/layout/ResponsiveView';
import { ScrollableItemWrapper, useDynamicScrollIntoView } from '../../App/Components/layout/useDynamicScrollIntoView';
import { Typography } from '../../App/Components/texts/Typography';
import { Colors } from '../../App/Themes';
import { say } from '../address';
import { Column, Columns, Section } from '../Section';

const days = Array.from({ length: 31 }, (_, index) => String(index + 1));
const nothing = () => {};

function Days() {
  const [itemProps, scrollTo] = useDynamicScrollIntoView({ align: 'top' });
  return (
    <>
      <Button variant="secondary" widthVariant="content" title="Scroll to 20" onPress={() => scrollTo('20')} />
      {days.map((day) => (
        <ScrollableItemWrapper key={day} {...itemProps(day)} testID={`day ${day}`}>
          <Typography style={styles.day}>{day}</Typography>
        </ScrollableItemWrapper>
      ))}
    </>
  );
}

export function Headers() {
  const [backs, setBacks] = useState(0);
  const goBack = () => setBacks(backs + 1);
  return (
    <Section id="headers" title="Headers and containers">
      <Header
        title={say('Your visits', 'Vos consultations')}
        subHeader={
          <Typography>
            {say('Gone back', 'Retours')}: {backs}
          </Typography>
        }
        onBackButtonPress={goBack}
        rightButtonTitle={say('New visit', 'Nouvelle consultation')}
        rightButtonIcon="plus-thick"
        rightButtonIconVariant="material"
        rightButtonOnPress={nothing}
      />
      <Header title={say('Please wait', 'Un instant')} backButtonDisabled />
      <HeaderWithoutBottomPadding title={say('Today', 'Aujourd’hui')} hideBackButton />
      <ResponsiveView style={styles.frame}>
        <Typography style={styles.day}>ResponsiveView: 800 wide at most</Typography>
      </ResponsiveView>
      <Columns>
        <Column>
          <View style={styles.window}>
            <ResponsiveScrollView wrapIntoView testID="days" footer={<Typography>ResponsiveScrollView</Typography>}>
              <Days />
            </ResponsiveScrollView>
          </View>
        </Column>
        <Column>
          <View style={styles.window}>
            <ResponsiveFlatList
              data={days}
              keyExtractor={(day) => day}
              renderItem={({ item }) => <ListItem title={item} onPress={nothing} />}
              ListHeaderComponent={<Typography variant="h4">ResponsiveFlatList</Typography>}
            />
          </View>
        </Column>
      </Columns>
    </Section>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderColor: Colors.elementsBorder },
  window: { height: 200, borderWidth: 1, borderColor: Colors.elementsBorder },
  day: { padding: 12 },
});
