import { isRecord } from '@tessarin/shape';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput, TouchableOpacity, View } from 'react-native';
import { GrowingInput } from '../../Components/forms/GrowingInput';
import { INPUT_HEIGHT } from '../../Components/forms/inputText';
import { useUnsavedText } from '../../Components/forms/unsavedText';
import { Glyph } from '../../Components/pictures/Glyph';
import { handsFocusTo } from '../../Components/web/handsFocusTo';
import { I18n } from '../../I18n/I18n';
import { device } from '../../Platform/device';
import { useAppDispatch } from '../../Store/hooks';
import { Colors } from '../../Themes/colors';
import { Metrics } from '../../Themes/metrics';
import { choicesOf, getQuestionFromPost } from '../posts/classify';
import { PatientHistoryTypes } from '../state/actions';
import type { AnyPost } from '../state/records';
import { useFilePicker } from '../useFilePicker';
import { composerEdge } from './ComposerCard';
import { type ChatContextValue, useChat } from './contexts';
import { InputAddress } from './InputAddress';
import { InputFile } from './InputFile';
import { SendIcon } from './SendIcon';

const isBrowser = device.platform === 'web';

/** The last button of a chosen file. */
const continuesAtSend = handsFocusTo('button');

/** Whether the newest post has buttons for answering. */
function offersChoices(post: AnyPost | undefined, form: ReturnType<ChatContextValue['getLastPostIntakeForm']>) {
  if (!post || !choicesOf(post)?.length) return false;
  const type = String(post.props?.type);
  const question = getQuestionFromPost(post);
  return (
    ['prompt_choice_single', 'prompt_choice_multi'].includes(type) ||
    (isRecord(question) && question.type === 'multiChoiceQuestion') ||
    Boolean(form?.type)
  );
}

/** Members can type even if there are buttons, once they have pressed the field. Each new post locks it again. */
function useUnlocked(newestId: AnyPost['id'] | undefined) {
  const [unlockedFor, setUnlockedFor] = useState<AnyPost['id']>();
  return [newestId !== undefined && unlockedFor === newestId, () => setUnlockedFor(newestId)] as const;
}

function placeholder(chat: ChatContextValue, isMuted: boolean): string {
  if (!chat.isConnected) return I18n.t('Navigation.offlineWarning');
  if (chat.isInactiveAndEpisodeInactive) {
    return I18n.t(`Common.inactiveCoverage.${chat.hasEligibleBrands ? 'multiBrand' : 'singleBrand'}`);
  }
  return I18n.t(`ChatScreen.input.placeholder.${isMuted ? 'tap' : 'send'}`);
}

/**
 * The text in the field. The conversation keeps it for later, because the member may leave in the middle of a sentence,
 * e.g. through a banner. It isn't stored at every key press, which would draw the whole conversation again.
 */
function useDraft({ channelId, conversation }: ChatContextValue) {
  const dispatch = useAppDispatch();
  const [message, setMessage] = useState(conversation?.draft.text ?? '');
  useUnsavedText(message);
  const latest = useRef(message);
  latest.current = message;
  useEffect(
    () => () => {
      dispatch(PatientHistoryTypes.changeDraftText(channelId, latest.current));
    },
    [channelId, dispatch],
  );
  return [message, setMessage] as const;
}

/** The field for messages, with the buttons to send them and to attach files. */
export function InputBar({ scrollToBottom }: { scrollToBottom: () => void }) {
  const chat = useChat();
  const { selectedFile, setSelectedFile, selectedAddress, lastPost } = chat;
  // Kept here while a file or an address replaces the field.
  const [message, setMessage] = useDraft(chat);
  const input = useRef<TextInput>(null);
  const [isFocused, setIsFocused] = useState(false);
  const { openFilePicker, actionSheet } = useFilePicker({ showFiles: true, submitCallback: setSelectedFile });

  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidShow', () => scrollToBottom());
    return () => subscription.remove();
  }, [scrollToBottom]);

  const hasChoices = offersChoices(lastPost, chat.getLastPostIntakeForm());
  const isDisabled = !chat.isConnected || chat.isInactiveAndEpisodeInactive;
  const [isUnlocked, unlock] = useUnlocked(lastPost?.id);
  const isMuted = (hasChoices || isDisabled) && !isUnlocked;
  const unlockField = () => {
    if (hasChoices) unlock();
  };

  function submit() {
    if (isDisabled || !message) return;
    chat.sendMessage({ message });
    setMessage('');
    scrollToBottom();
    input.current?.focus();
  }

  /** Waits until the field is back, or a chosen file has replaced it. */
  const returnToField = () => {
    if (isBrowser) setTimeout(() => input.current?.focus());
  };

  async function attach() {
    await openFilePicker();
    returnToField();
  }

  if (selectedFile) {
    const drop = () => {
      setSelectedFile(null);
      returnToField();
    };
    const send = () => {
      chat.onFilePicked(selectedFile);
      drop();
    };
    return (
      <View style={styles.bar} {...continuesAtSend}>
        <InputFile fileData={selectedFile} onCancel={drop} onSubmit={send} />
      </View>
    );
  }
  if (selectedAddress) {
    return (
      <View style={styles.bar}>
        <InputAddress />
      </View>
    );
  }
  return (
    <View style={styles.bar}>
      <View style={[styles.field, isMuted && styles.mutedField, isFocused && styles.focusedField]}>
        <GrowingInput
          ref={input}
          value={message}
          onChangeText={(text) => {
            setMessage(text);
            unlockField();
          }}
          // The field may already have had the focus when the question came.
          onPressIn={unlockField}
          onFocus={() => {
            setIsFocused(true);
            unlockField();
          }}
          onBlur={() => setIsFocused(false)}
          onGrow={scrollToBottom}
          placeholder={placeholder(chat, isMuted)}
          placeholderTextColor={isMuted ? Colors.textSecondary : Colors.chatPlaceholderText}
          aria-label={I18n.t('ChatScreen.input.placeholder.send')}
          editable={!isDisabled}
          enterKeyHint="next"
          // On phones, the return key starts a new line.
          onSubmitEditing={isBrowser ? submit : undefined}
          style={styles.input}
          testID="input-bar"
        />
        {!isDisabled && <TrailingButton hasText={Boolean(message)} isMuted={isMuted} submit={submit} attach={attach} />}
      </View>
      {actionSheet}
    </View>
  );
}

type TrailingButtonProps = { hasText: boolean; isMuted: boolean; submit: () => void; attach: () => void };

/** Sends the text; if there is none, attaches a file. */
function TrailingButton({ hasText, isMuted, submit, attach }: TrailingButtonProps) {
  const name = hasText ? 'send' : 'attachFile';
  return (
    <TouchableOpacity
      activeOpacity={0.5}
      disabled={isMuted}
      onPress={hasText ? submit : attach}
      accessibilityRole="button"
      aria-label={I18n.t(`AccessibilityIcons.chat.${name}`)}
      aria-disabled={isMuted}
      style={styles.button}
      testID={hasText ? 'send-message-right-icon' : 'attach-file-right-icon'}
    >
      {hasText ? (
        <SendIcon isMuted={isMuted} />
      ) : (
        <Glyph name="attach-file" size={20} color={isMuted ? Colors.buttonSecondaryDisabled : Colors.accent} />
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  // Leaves room for the system's bar at the bottom of the screen.
  bar: { marginTop: 4, marginBottom: Math.max(20, Metrics.bottomSpace), paddingHorizontal: 16 },
  field: {
    ...composerEdge,
    flexDirection: 'row',
    alignItems: 'flex-end',
    borderRadius: 25,
    backgroundColor: Colors.elementsBg,
  },
  focusedField: { borderColor: Colors.accent },
  mutedField: { backgroundColor: Colors.contrastElementBg },
  input: { flex: 1, minHeight: INPUT_HEIGHT, maxHeight: 150 },
  button: {
    width: 48,
    height: 48,
    marginBottom: (INPUT_HEIGHT - 48) / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
