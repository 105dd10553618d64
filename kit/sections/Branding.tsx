import { useState } from 'react';
import { Button } from '../../App/Components/buttons/Button';
import { useDevTools } from '../../App/Components/layout/DevToolsProvider';
import { SignupLogoHeader } from '../../App/Components/layout/SignupLogoHeader';
import { TessarinBranding } from '../../App/Components/pictures/TessarinBranding';
import { QRCodeAppModal } from '../../App/Components/windows/QRCodeAppModal';
import { toast } from '../../App/Components/windows/toasts';
import { say } from '../address';
import { Column, Columns, Example, Section } from '../Section';

export function Branding() {
  const [isCodeShown, setIsCodeShown] = useState(false);
  const { setToolName, setToolFunction } = useDevTools();
  const offerTool = () => {
    setToolName('Fill in');
    setToolFunction(() => toast.show({ text1: 'Filled in' }));
  };
  return (
    <Section id="branding" title="Branding">
      <Columns>
        <Column>
          <SignupLogoHeader
            title={say('Care that knows you', 'Des soins qui vous connaissent')}
            subtitle={say('Sign up in two minutes.', 'Inscrivez-vous en deux minutes.')}
          />
        </Column>
        <Column>
          <TessarinBranding />
        </Column>
      </Columns>
      <Example name="QRCodeAppModal, and a developer's tool in the corner">
        <Button variant="secondary" title="QR code" widthVariant="content" onPress={() => setIsCodeShown(true)} />
        <Button variant="secondary" title="Offer a tool" widthVariant="content" onPress={offerTool} />
        <QRCodeAppModal isVisible={isCodeShown} onClose={() => setIsCodeShown(false)} />
      </Example>
    </Section>
  );
}
