import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { View } from 'react-native';
import { Button } from '../../App/Components/buttons/Button';
import { ControllerCheckbox } from '../../App/Components/forms/ControllerCheckbox';
import { ControllerDatePicker } from '../../App/Components/forms/ControllerDatePicker';
import { ControllerInput } from '../../App/Components/forms/ControllerInput';
import { ControllerPicker } from '../../App/Components/forms/ControllerPicker';
import { ControllerRadioGroup } from '../../App/Components/forms/ControllerRadioGroup';
import { FormTextInput } from '../../App/Components/forms/FormTextInput';
import { ValidationRegex } from '../../App/Components/forms/ValidationRegex';
import { toast } from '../../App/Components/windows/toasts';
import { AppConfig } from '../../App/Config/AppConfig';
import { I18n } from '../../App/I18n/I18n';
import { say } from '../address';
import { Column, Columns, Section } from '../Section';

const provinces = AppConfig.ADMIN_AREAS.map(({ key }) => ({ value: key, label: I18n.t(`AdminAreas.CA.${key}`) }));
/** Fields have their own margins. */
const fields = { gap: 0 };
const needed = say('We need this to find your coverage.', 'Nous en avons besoin pour trouver votre couverture.');

function ProfileForm() {
  const { control, handleSubmit, setValue, watch, trigger } = useForm({
    defaultValues: { name: '', email: '', birthDate: '', province: '', contact: '', isAgreed: false },
  });
  const [focused, setFocused] = useState('');
  const field = (name: string) => ({ isFocused: focused === name, onFocus: () => setFocused(name) });

  return (
    <Column style={fields}>
      <ControllerInput
        control={control}
        name="name"
        rules={{ required: needed }}
        label={say('First name', 'Prénom')}
        infotip={say('As on your health card.', 'Tel que sur votre carte d’assurance maladie.')}
        autoComplete="given-name"
        {...field('name')}
      />
      <ControllerInput
        control={control}
        name="email"
        rules={{
          required: needed,
          pattern: {
            value: ValidationRegex.email,
            message: say('This is no e-mail address.', 'Ce n’est pas un courriel.'),
          },
        }}
        label={say('E-mail', 'Courriel')}
        keyboardType="email-address"
        {...field('email')}
      />
      <ControllerDatePicker
        control={control}
        name="birthDate"
        label={say('Date of birth', 'Date de naissance')}
        placeholder={say('YYYY-MM-DD', 'AAAA-MM-JJ')}
        value={watch('birthDate')}
        setValue={setValue}
        onSelect={() => {
          setFocused('');
          trigger('birthDate');
        }}
        testID="birthDate"
        {...field('birthDate')}
      />
      <ControllerPicker
        control={control}
        name="province"
        label={say('Province', 'Province')}
        placeholder={say('Choose', 'Choisir')}
        items={provinces}
      />
      <ControllerRadioGroup
        control={control}
        name="contact"
        label={say('How may we reach you?', 'Comment vous joindre?')}
        options={[
          { value: 'phone', label: say('By phone', 'Par téléphone') },
          { value: 'email', label: say('By e-mail', 'Par courriel') },
        ]}
        testID="contact"
      />
      <View style={{ marginVertical: 16 }}>
        <ControllerCheckbox control={control} name="isAgreed" label={say('I agree', 'J’accepte')} />
      </View>
      <Button
        title={say('Next', 'Suivant')}
        onPress={handleSubmit(({ name }) => toast.show({ text1: say(`Thank you, ${name}`, `Merci, ${name}`) }))}
      />
    </Column>
  );
}

const States = () => (
  <Column style={fields}>
    <FormTextInput label={say('With a hint', 'Avec un conseil')} isFocused infotip={say('A hint.', 'Un conseil.')} />
    <FormTextInput
      label={say('Refused', 'Refusé')}
      defaultValue="joe@"
      error={say('This is no e-mail address.', 'Ce n’est pas un courriel.')}
    />
    <FormTextInput label={say('Password', 'Mot de passe')} isSecureEntry defaultValue="secret" />
    <FormTextInput
      label={say('With help', 'Avec de l’aide')}
      tooltipConfig={{
        img: `${AppConfig.COBRANDING_IMAGES_URL}/member-card.png`,
        text: say('Your member number', 'Votre numéro de membre'),
        subtitle: say('It is on the front of your card.', 'Il est au recto de votre carte.'),
      }}
    />
    <FormTextInput label={say('Disabled', 'Désactivé')} disabled defaultValue="Ada" />
  </Column>
);

export const Forms = () => (
  <Section id="forms" title="Forms">
    <Columns>
      <ProfileForm />
      <States />
    </Columns>
  </Section>
);
