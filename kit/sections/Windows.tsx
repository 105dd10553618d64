import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Button } from '../../App/Components/buttons/Button';
import { ButtonMoreAction } from '../../App/Components/buttons/ButtonMoreAction';
import { Card } from '../../App/Components/cards/Card';
import { FormTextInput } from '../../App/Components/forms/FormTextInput';
import { Typography } from '../../App/Components/texts/Typography';
import { BottomSheetModal } from '../../App/Components/windows/BottomSheetModal';
import { FullSheet } from '../../App/Components/windows/FullSheet';
import { Modal, type ModalProps } from '../../App/Components/windows/Modal';
import { toast } from '../../App/Components/windows/toasts';
import { alert } from '../../App/Platform/alert';
import { say } from '../address';
import { Column, Columns, Example, Section } from '../Section';

const cancel = say('Cancel', 'Annuler');
const leave = say('Leave', 'Quitter');
const leaveTitle = say('Leave the challenge?', 'Quitter le défi?');
const leaveText = say(
  'Your team keeps the minutes that you have added.',
  'Votre équipe conserve les minutes que vous avez ajoutées.',
);

/** A button and the window that it opens. */
function Opener({ name, children }: { name: string; children: (isOpen: boolean, close: () => void) => ReactNode }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button variant="secondary" widthVariant="content" title={name} onPress={() => setIsOpen(true)} />
      {children(isOpen, () => setIsOpen(false))}
    </>
  );
}

const DialogOpener = ({ name, ...props }: Omit<ModalProps, 'visible'> & { name: string }) => (
  <Opener name={name}>
    {(visible, close) => (
      <Modal
        visible={visible}
        handleCloseModal={close}
        handlePrimaryAction={close}
        handleSecondaryAction={close}
        title={leaveTitle}
        subtitle={leaveText}
        primaryActionText={leave}
        secondaryActionText={cancel}
        {...props}
      />
    )}
  </Opener>
);

/** The action in the second dialog closes both dialogs. */
function DialogOverDialog() {
  const [depth, setDepth] = useState(0);
  return (
    <>
      <Button variant="secondary" widthVariant="content" title="Dialog over dialog" onPress={() => setDepth(1)} />
      <Modal
        visible={depth > 0}
        title={leaveTitle}
        primaryActionText={leave}
        handlePrimaryAction={() => setDepth(2)}
        handleCloseModal={() => setDepth(0)}
      />
      <Modal
        visible={depth > 1}
        title={say('Are you sure?', 'En êtes-vous certain?')}
        primaryActionText={say('Yes', 'Oui')}
        handlePrimaryAction={() => setDepth(0)}
        handleCloseModal={() => setDepth(1)}
      />
    </>
  );
}

function MoreActions() {
  const [isAsking, setIsAsking] = useState(false);
  const [count, setCount] = useState(0);
  const ask = () => {
    setCount(count + 1);
    setIsAsking(true);
  };
  const actions = [
    { value: say('Invite a colleague', 'Inviter un collègue') },
    { value: leave, destructive: true, handler: ask },
    { value: cancel, cancellable: true },
  ];
  return (
    <>
      <ButtonMoreAction actions={actions} analyticsName="kit" />
      <Typography>Asked {count} times</Typography>
      <Modal
        visible={isAsking}
        title={leaveTitle}
        primaryActionText={leave}
        handlePrimaryAction={() => setIsAsking(false)}
        handleCloseModal={() => setIsAsking(false)}
      />
    </>
  );
}

function SheetInCard() {
  const [pressed, setPressed] = useState(0);
  const [isOpen, setIsOpen] = useState(false);
  const open = () => {
    setPressed(pressed + 1);
    setIsOpen(true);
  };
  return (
    <Card onPress={open} testID="sheet card">
      <Typography variant="h4">{say('Walk for ten minutes', 'Marcher dix minutes')}</Typography>
      <Typography>Pressed {pressed} times</Typography>
      <BottomSheetModal
        isVisible={isOpen}
        onClose={() => setIsOpen(false)}
        title={say('Walk for ten minutes', 'Marcher dix minutes')}
        subtitle={say('Habit', 'Habitude')}
        testID="sheet in card"
      >
        <View style={{ padding: 28 }}>
          <FormTextInput label={say('A note to yourself', 'Une note pour vous')} />
          <Button widthVariant="full" disabled title={say('Save', 'Enregistrer')} onPress={() => {}} />
        </View>
      </BottomSheetModal>
    </Card>
  );
}

export const Windows = () => (
  <Section id="windows" title="Dialogs and sheets">
    <Example name="Modal">
      <DialogOpener name="Dialog" />
      <DialogOpener name="Busy dialog" primaryActionRunning primaryActionDisabled />
      <DialogOpener name="Long dialog" subtitle={`${leaveText}\n\n`.repeat(20)} />
      <DialogOverDialog />
    </Example>
    <Example name="BottomSheetModal">
      <Opener name="Sheet">
        {(isVisible, close) => (
          <BottomSheetModal isVisible={isVisible} onClose={close} title={leaveTitle} testID="sheet">
            <View style={{ padding: 28, paddingTop: 0, gap: 16 }}>
              <Typography>{leaveText}</Typography>
              <Button
                widthVariant="full"
                title="Toast in the sheet"
                onPress={() => toast.show({ text1: say('Saved', 'Enregistré') })}
              />
            </View>
          </BottomSheetModal>
        )}
      </Opener>
      <Opener name="Sheet with back">
        {(isVisible, close) => (
          <BottomSheetModal isVisible={isVisible} onClose={close} goBack={close} title={leaveTitle} subtitle={leave}>
            <Typography style={{ padding: 28, paddingTop: 0 }}>{leaveText}</Typography>
          </BottomSheetModal>
        )}
      </Opener>
    </Example>
    <Example name="FullSheet">
      <Opener name="Full sheet">
        {(isVisible, close) => (
          <FullSheet isVisible={isVisible} onClose={close} label={leaveTitle} testID="full sheet">
            <Typography style={{ padding: 28 }}>{leaveText}</Typography>
          </FullSheet>
        )}
      </Opener>
    </Example>
    <Columns>
      <Column>
        <SheetInCard />
      </Column>
    </Columns>
    <Example name="ButtonMoreAction with its action sheet">
      <MoreActions />
    </Example>
    <Example name="The system's alert">
      <Button
        variant="secondary"
        widthVariant="content"
        title="Alert"
        onPress={() =>
          alert(leaveTitle, leaveText, [
            { text: cancel, style: 'cancel' },
            { text: leave, style: 'destructive' },
          ])
        }
      />
    </Example>
  </Section>
);
