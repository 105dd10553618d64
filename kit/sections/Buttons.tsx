import { useState } from 'react';
import { View } from 'react-native';
import { Button, type ButtonVariant } from '../../App/Components/buttons/Button';
import type { ButtonWidth } from '../../App/Components/buttons/ButtonStyles';
import olderButtons from '../../App/Components/buttons/Buttons';
import { TessarinTouchableOpacity } from '../../App/Components/buttons/TessarinTouchableOpacity';
import { Toggles } from '../../App/Components/buttons/Toggles';
import { Typography } from '../../App/Components/texts/Typography';
import { say } from '../address';
import { Column, Columns, Example, Section } from '../Section';

const variants: ButtonVariant[] = ['primary', 'secondary', 'tertiary', 'oomph', 'success', 'error', 'tertiaryAlert'];
const widths: ButtonWidth[] = ['fixed', 'content', 'circle', 'icon', 'full'];
const nothing = () => {};

export function Buttons() {
  const [open, setOpen] = useState(0);
  const book = say('Book a visit', 'Réserver');
  return (
    <Section id="buttons" title="Buttons">
      {variants.map((variant) => {
        const shared = { variant, title: book, onPress: nothing } as const;
        const textColor = variant === 'tertiaryAlert' ? 'error' : undefined;
        return (
          <Example key={variant} name={`Button "${variant}": as it is, small, with icon, busy, disabled`}>
            <Button {...shared} textColor={textColor} analyticsName={`Kit ${variant}`} />
            <Button {...shared} textColor={textColor} small widthVariant="content" />
            <Button
              {...shared}
              textColor={textColor}
              icon="calendar-blank"
              iconVariant="material"
              widthVariant="content"
            />
            <Button {...shared} textColor={textColor} isLoading />
            <Button {...shared} disabled />
          </Example>
        );
      })}
      <Example name={`Widths: ${widths.join(', ')}, and two that share a row`}>
        {widths.map((width) => (
          <Button
            key={width}
            widthVariant={width}
            title={width === 'circle' || width === 'icon' ? undefined : book}
            icon="check"
            iconVariant="material"
            aria-label={`${book}, ${width}`}
            onPress={nothing}
          />
        ))}
        <View style={{ flexDirection: 'row', gap: 8, width: '100%' }}>
          <Button widthVariant="flex" variant="secondary" title={say('Later', 'Plus tard')} onPress={nothing} />
          <Button widthVariant="flex" title={book} hasShadow onPress={nothing} />
        </View>
      </Example>
      <Example name="TessarinTouchableOpacity">
        <TessarinTouchableOpacity analyticsName="Kit touchable" onPress={nothing} style={{ paddingVertical: 14 }}>
          <Typography variant="link">{say('Anything can be pressed', 'Tout peut être pressé')}</Typography>
        </TessarinTouchableOpacity>
      </Example>
      <Example name="Toggles">
        <Toggles
          toggles={[
            { name: 'sleep', title: say('Sleep', 'Sommeil') },
            { name: 'food', title: say('Food', 'Alimentation') },
          ]}
          active={open}
          onChange={setOpen}
        />
      </Example>
      <Columns>
        {Object.entries(olderButtons).map(([name, OlderButton]) => (
          <Column key={name}>
            <View>
              <Typography variant="bodySmallBold">{name}: as it is, slim with icon, busy, disabled</Typography>
              <OlderButton onPress={nothing}>{say('Continue', 'Continuer')}</OlderButton>
              <OlderButton onPress={nothing} slim leftIcon="add-photo-alternate">
                {say('Add a picture', 'Ajouter une photo')}
              </OlderButton>
              <OlderButton onPress={nothing} showActivityIndicator title={say('Sending', 'Envoi')} />
              <OlderButton onPress={nothing} disabled title={say('Not yet', 'Pas encore')} />
            </View>
          </Column>
        ))}
      </Columns>
    </Section>
  );
}
