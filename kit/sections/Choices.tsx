import { useState } from 'react';
import { Checkbox } from '../../App/Components/forms/Checkbox';
import { RadioButtonAndroid } from '../../App/Components/forms/RadioButtonAndroid';
import { RadioGroup } from '../../App/Components/forms/RadioGroup';
import { Slider } from '../../App/Components/forms/Slider';
import { SliderComponent } from '../../App/Components/forms/SliderComponent';
import { ToggleSwitch } from '../../App/Components/forms/ToggleSwitch';
import { say } from '../address';
import { Column, Columns, Example, Section } from '../Section';

const answers = [
  { value: 'never', label: say('Never', 'Jamais') },
  { value: 'sometimes', label: say('Sometimes', 'Parfois') },
  { value: 'often', label: say('More than half of the days', 'Plus de la moitié des jours') },
];

export function Choices() {
  const [isChecked, setIsChecked] = useState(false);
  const [answer, setAnswer] = useState('sometimes');
  const [isOn, setIsOn] = useState(true);
  const [range, setRange] = useState<readonly [number, number]>([10, 45]);
  const [minutes, setMinutes] = useState(150);
  return (
    <Section id="choices" title="Choice controls">
      <Columns>
        <Column>
          <Example
            name="Checkbox: to press, partly, disabled"
            style={{ flexDirection: 'column', alignItems: 'flex-start' }}
          >
            <Checkbox
              status={isChecked ? 'checked' : 'unchecked'}
              onPress={() => setIsChecked(!isChecked)}
              label={say('I agree to the terms', 'J’accepte les conditions')}
              testID="checkbox"
            />
            <Checkbox status="indeterminate" label={say('Some of them', 'Quelques-uns')} />
            <Checkbox status="checked" disabled label={say('Always on', 'Toujours activé')} />
            <Checkbox disabled label={say('Not for you', 'Pas pour vous')} />
          </Example>
        </Column>
        <Column>
          <RadioGroup
            label={say('How often do you sleep badly?', 'À quelle fréquence dormez-vous mal?')}
            options={answers}
            currentValue={answer}
            onPress={setAnswer}
          />
          <Example name="RadioButtonAndroid, disabled">
            <RadioButtonAndroid value={1} disabled status="checked" label={say('Chosen', 'Choisi')} />
            <RadioButtonAndroid value={2} disabled label={say('Free', 'Libre')} />
          </Example>
        </Column>
        <Column>
          <Example name="ToggleSwitch: to press, disabled">
            <ToggleSwitch checked={isOn} onValueChange={setIsOn} testID="switch" />
            <ToggleSwitch checked disabled />
            <ToggleSwitch checked={false} disabled />
          </Example>
          <Example name="SliderComponent" style={{ flexDirection: 'column' }}>
            <SliderComponent
              value={range}
              minValue={0}
              maxValue={60}
              onChangeFinish={setRange}
              labels={[say('From', 'De'), say('To', 'À')]}
            />
          </Example>
          <Example name="Slider">
            <Slider
              value={minutes}
              min={0}
              max={300}
              step={10}
              onChange={setMinutes}
              label={say('Minutes', 'Minutes')}
              testID="slider"
            />
          </Example>
        </Column>
      </Columns>
    </Section>
  );
}
