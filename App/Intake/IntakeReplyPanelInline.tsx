import { type ComponentType, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ModalWindow } from '../Components/windows/ModalWindow';
import { I18n } from '../I18n/I18n';
import { Metrics } from '../Themes';
import { ButtonCard } from './ButtonCard';

type IntakeReplyPanelInlineProps = {
  // biome-ignore lint/suspicious/noExplicitAny: each form has different fields
  component: ComponentType<any>;
  sendAnswer: (...answer: unknown[]) => void;
  title?: string;
  description?: string;
  [field: string]: unknown;
};

/** A card that opens a form over the page, for forms that are too large to be shown among other things. */
export function IntakeReplyPanelInline({ component: Form, sendAnswer, ...prompt }: IntakeReplyPanelInlineProps) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  const title = prompt.title ?? I18n.t('IntakeComponent.replyPanelInline.ctaTitle');
  return (
    <>
      <ButtonCard
        title={title}
        description={prompt.description ?? I18n.t('IntakeComponent.replyPanelInline.ctaDescription')}
        onPress={() => setIsOpen(true)}
        loading={isOpen}
        disabled={isOpen}
        style={styles.inline}
      />
      <ModalWindow visible={isOpen} animationType="slide" label={title} onRequestClose={close}>
        <Form
          {...prompt}
          inline={false}
          onClose={close}
          sendAnswer={(...answer: unknown[]) => {
            close();
            sendAnswer(...answer);
          }}
        />
      </ModalWindow>
    </>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  inline: { marginRight: baseMargin, marginLeft: 4 * baseMargin, marginBottom: 2 * baseMargin },
});
