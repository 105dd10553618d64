import { useState } from 'react';
import { ActionCard } from '../../App/Components/cards/ActionCard';
import { ContentCard } from '../../App/Components/cards/ContentCard';
import { List } from '../../App/Components/cards/List';
import { ListItem } from '../../App/Components/cards/ListItem';
import { SearchCard } from '../../App/Components/cards/SearchCard';
import { SearchField } from '../../App/Components/forms/SearchField';
import { ProgressBar } from '../../App/Components/motion/ProgressBar';
import { Icon } from '../../App/Components/pictures/Icon';
import { ProgressBarCircle } from '../../App/Components/pictures/ProgressBarCircle';
import { say } from '../address';
import { Column, Columns, Example, Section } from '../Section';

const nothing = () => {};

const SYMPTOMS = [say('Sore throat', 'Mal de gorge'), say('Headache', 'Mal de tête'), say('Cough', 'Toux')];

function Search() {
  const [term, setTerm] = useState('');
  const [chosen, setChosen] = useState('');
  const found = SYMPTOMS.filter((name) => name.toLowerCase().includes(term.toLowerCase()));
  return (
    <SearchCard
      placeholder={say('Search symptoms', 'Chercher un symptôme')}
      searchTerm={term}
      onTextChange={setTerm}
      onClearSearchButtonPress={() => setTerm('')}
      running={term.length === 1}
      content={
        <List>
          {found.map((name) => (
            <ListItem
              key={name}
              title={name}
              selected={name === chosen}
              hideIconComponent={name !== chosen}
              iconName="check"
              onPress={() => setChosen(name)}
            />
          ))}
        </List>
      }
      ctaTitle={say('Submit', 'Soumettre')}
      ctaOnPress={nothing}
      ctaDisabled={!chosen}
    />
  );
}

function Field() {
  const [text, setText] = useState(say('Sore', 'Mal'));
  return (
    <SearchField
      style={{ flex: 1 }}
      placeholder={say('Search', 'Chercher')}
      value={text}
      onChange={setText}
      showClearButton={text !== ''}
      onClearButtonPress={() => setText('')}
    />
  );
}

export const Cards = () => (
  <Section id="cards" title="Cards and search">
    <Columns>
      <Column>
        <Example name="ActionCard: with an action, with a button, without either, loading">
          <ActionCard
            title={say('Care Plan', 'Plan de soins')}
            subtitle={say('Your care plan is ready', 'Votre plan de soins est disponible')}
            iconName="file-plus-outline"
            onPress={nothing}
          />
          <ActionCard
            title={say('Payment Request', 'Demande de paiement')}
            subtitle={say('Travel vaccine', 'Vaccin de voyage')}
            iconName="credit-card-outline"
            ctaTitle={say('Pay $25.00 CAD', 'Payer 25,00 $ CAD')}
            ctaOnPress={nothing}
          />
          <ActionCard
            title={say('Video Consultation', 'Consultation vidéo')}
            subtitle={say('Call started at 2:30 PM', 'Appel débuté à 14:30')}
            iconName="phone"
          />
          <ActionCard title={say('Loading', 'Chargement')} iconName="download" onPress={nothing} isLoading />
        </Example>
      </Column>
      <Column>
        <Example name="ContentCard">
          <ContentCard
            title={say('Sleeping well in a heat wave', 'Bien dormir pendant la canicule')}
            icon={
              <Icon variant="materialIcons" src="import-contacts" size={15} color="accent" style={{ marginRight: 5 }} />
            }
            info="5 min"
            tag={say('easy', 'facile')}
            onPress={nothing}
          />
        </Example>
        <Example name="SearchField">
          <Field />
        </Example>
        <Example name="ProgressBar: a quarter, working">
          <ProgressBar total={4} current={1} />
          <ProgressBar total={1} current={1} processing />
        </Example>
        <Example name="ProgressBarCircle: nothing yet, a third, full, full and fading">
          <ProgressBarCircle text="M" />
          <ProgressBarCircle text="T" percentage={33} />
          <ProgressBarCircle text="W" percentage={100} />
          <ProgressBarCircle text="T" percentage={100} gradientWhenFull />
        </Example>
      </Column>
      <Column>
        <Example name="SearchCard" style={{ flexDirection: 'column', alignItems: 'stretch' }}>
          <Search />
        </Example>
      </Column>
    </Columns>
  </Section>
);
