import { View } from 'react-native';
import { Card } from '../../App/Components/cards/Card';
import { List } from '../../App/Components/cards/List';
import { ListItem } from '../../App/Components/cards/ListItem';
import { ToggleSwitch } from '../../App/Components/forms/ToggleSwitch';
import { Typography } from '../../App/Components/texts/Typography';
import {
  type Notice,
  NoticeBarContainer,
  type NoticeBarContainerProps,
} from '../../App/Components/windows/NoticeBarContainer';
import { AppSessionTypes, selectIsConnected } from '../../App/Core/state/appSession';
import { useAppDispatch, useAppSelector } from '../../App/Store/hooks';
import { say } from '../address';
import { Column, Columns, Example, Section } from '../Section';

const nothing = () => {};

const notices: Notice[] = [
  {
    title: say('Location is off', 'La localisation est désactivée'),
    text: say('Tap to allow it.', 'Touchez pour l’activer.'),
    onPress: nothing,
  },
  { text: say('You can choose up to three.', 'Vous pouvez en choisir jusqu’à trois.') },
];

const placements: Record<string, NoticeBarContainerProps> = {
  top: { top: true },
  'bottom, stacked': { bottom: true, stackStyle: 1 },
  'float, centred': { float: true, centerText: true },
  inline: { inline: true, stackStyle: 1 },
};

export function Lists() {
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector(selectIsConnected);
  return (
    <Section id="lists" title="Lists and notices">
      <Columns>
        <Column>
          <List>
            <ListItem title={say('Profile', 'Profil')} onPress={nothing} analyticsName="Kit row" />
            <ListItem
              title={say('Family', 'Famille')}
              subtitle={say('Add the people you care for', 'Ajoutez vos proches')}
              onPress={nothing}
            />
            <ListItem
              title={say('Language', 'Langue')}
              subtitle="English, français"
              selected
              onPress={nothing}
              iconName="check"
            />
            <ListItem title={say('Date of birth', 'Date de naissance')} rightTitle="1984-03-12" hideIconComponent />
            <ListItem
              title={say('Sign out', 'Se déconnecter')}
              iconName="exit-to-app"
              bottomDivider={false}
              onPress={nothing}
            />
          </List>
        </Column>
        <Column>
          <Card>
            <Typography variant="h4">{say('A card', 'Une carte')}</Typography>
            <Typography>{say('It holds what belongs together.', 'Elle réunit ce qui va ensemble.')}</Typography>
          </Card>
          <Card onPress={nothing}>
            <Typography variant="h4">{say('A card to press', 'Une carte à toucher')}</Typography>
          </Card>
          <Card onPress={nothing} disabled>
            <Typography variant="h4">{say('A disabled one', 'Une carte désactivée')}</Typography>
          </Card>
        </Column>
      </Columns>
      <Example name="The device is online">
        <ToggleSwitch
          checked={isConnected}
          onValueChange={(isOn) => dispatch(AppSessionTypes.setIsConnected(isOn))}
          testID="online"
        />
      </Example>
      <Columns>
        {Object.entries(placements).map(([name, placement]) => (
          <Column key={name}>
            <View style={{ height: 180 }} testID={`notices ${name}`}>
              <NoticeBarContainer {...placement} localNotices={notices}>
                <Typography style={{ margin: 16 }}>NoticeBarContainer: {name}</Typography>
              </NoticeBarContainer>
            </View>
          </Column>
        ))}
      </Columns>
    </Section>
  );
}
