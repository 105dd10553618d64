import { Button } from '../../App/Components/buttons/Button';
import { AlertModal } from '../../App/Components/windows/AlertModal';
import { type ToastMessage, toast } from '../../App/Components/windows/toasts';
import { say } from '../address';
import { Example, Section } from '../Section';

const messages: Record<string, ToastMessage> = {
  Success: { type: 'success', text1: say('Copied', 'Copié') },
  Info: {
    type: 'info',
    text1: say('Your visit is booked', 'Votre consultation est réservée'),
    text2: say('We will remind you an hour before.', 'Nous vous le rappellerons une heure avant.'),
  },
  Failure: {
    type: 'error',
    text1: say('Not saved', 'Non enregistré'),
    text2: say('Check your connection and try again.', 'Vérifiez votre connexion et réessayez.'),
  },
};

export const Toasts = () => (
  <Section id="toasts" title="Toasts and banners">
    <Example name="Toast">
      {Object.entries(messages).map(([name, message]) => (
        <Button
          key={name}
          variant="secondary"
          widthVariant="content"
          title={name}
          onPress={() => toast.show(message)}
        />
      ))}
    </Example>
    <Example name="AlertModal">
      <AlertModal
        titleText={say('Busier than usual', 'Plus occupé que d’habitude')}
        subtitleText={say('Answers may take a little longer.', 'Les réponses peuvent tarder un peu.')}
        linkText={say('Learn more', 'En savoir plus')}
        icon="warning"
        iconColor="error"
      />
      <AlertModal titleText={say('Copied', 'Copié')} />
    </Example>
  </Section>
);
