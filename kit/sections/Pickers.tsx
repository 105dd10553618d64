import { useState } from 'react';
import DateSheet from '../../App/Components/forms/DateSheet';
import { Picker } from '../../App/Components/forms/Picker';
import TessarinDatePicker from '../../App/Components/forms/TessarinDatePicker';
import { say } from '../address';
import { Column, Columns, Example, Section } from '../Section';

const times = [
  { value: 8, label: say('In the morning', 'Le matin') },
  { value: 13, label: say('In the afternoon', 'L’après-midi') },
];

export function Pickers() {
  const [time, setTime] = useState<number | null>(null);
  const [date, setDate] = useState<Date>();
  const [isOpen, setIsOpen] = useState(false);
  const shared = {
    label: say('Time of day', 'Moment de la journée'),
    placeholder: say('Choose', 'Choisir'),
    items: times,
  };
  return (
    <Section id="pickers" title="Pickers">
      <Columns>
        <Column style={{ gap: 0 }}>
          <Picker {...shared} value={time} onValueChange={setTime} />
          <Picker {...shared} value={8} error={say('Taken by somebody else.', 'Déjà pris.')} />
          <Picker {...shared} value={13} disabled />
        </Column>
        <Column>
          <TessarinDatePicker value={date} isFocused={isOpen} onPress={() => setIsOpen(!isOpen)} />
          {isOpen && <DateSheet date={date} onChange={(_event, chosen) => chosen && setDate(chosen)} />}
          <TessarinDatePicker isError />
          <TessarinDatePicker value="1984-03-12T12:00" disabled />
        </Column>
        <Column>
          <Example name="DateSheet: a date, a time">
            <DateSheet />
            <DateSheet mode="time" />
          </Example>
        </Column>
      </Columns>
    </Section>
  );
}
