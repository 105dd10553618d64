import { StyleSheet, View } from 'react-native';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { Glyph } from '../Components/pictures/Glyph';
import { Typography } from '../Components/texts/Typography';
import { useSpokenAlert } from '../Components/texts/useSpokenAlert';
import { I18n } from '../I18n/I18n';
import type { AnyPost } from '../Messaging/state/records';
import { lazyScreen } from '../Navigation/lazyScreen';
import { Colors, Fonts, Metrics } from '../Themes';
import { AnswerText } from './AnswerText';
import { Attachment, type Resolvers } from './Attachment';
import { hasFailed, isRefused } from './question';

const { baseMargin, screenHeight, screenWidth } = Metrics;

const ImageMapAnswer = lazyScreen(async () => ({ default: (await import('./body')).ImageMapAnswer }));

function AnswerContent({ answer, ...resolvers }: Resolvers & { answer: AnyPost }) {
  const { props, message } = answer;
  if (props?.type === 'prompt_file_response') {
    return <Attachment answer={answer} {...resolvers} style={styles.attachment} imageStyle={styles.picture} />;
  }
  if (props?.type === 'prompt_choice_image_map_response') return <ImageMapAnswer {...props} />;
  // What the member can do about a failure must stay in sight, however long the text is. A refused one is in the form
  // again.
  const lines = isRefused(answer) ? 1 : 6;
  return <AnswerText numberOfLines={hasFailed(answer) ? lines : undefined}>{message}</AnswerText>;
}

type IntakeAnswerProps = Resolvers & { answer: AnyPost; onRetry: (id: AnyPost['id']) => void };

/** The member's answer. If it could not be sent, a press sends it again, unless the server has refused it. */
export function IntakeAnswer({ answer, onRetry, ...resolvers }: IntakeAnswerProps) {
  const isFailed = hasFailed(answer);
  const canRetry = isFailed && !isRefused(answer);
  const failure = [
    I18n.t('IntakeComponent.messageError'),
    I18n.t(`IntakeComponent.${canRetry ? 'resendMessage' : 'answerAgain'}`),
  ] as const;
  useSpokenAlert(isFailed && failure.join(' '));
  return (
    <TessarinTouchableOpacity
      analyticsName="Retry resend"
      disabled={!canRetry}
      onPress={canRetry ? () => onRetry(answer.id) : undefined}
      aria-label={canRetry ? [answer.message, ...failure].join(' ') : undefined}
      style={styles.answer}
    >
      <View style={styles.row}>
        {isFailed && <Glyph name="error-outline" size={Fonts.size.h3} color={Colors.errorText} />}
        <View style={styles.bubble}>
          <AnswerContent answer={answer} {...resolvers} />
        </View>
      </View>
      {isFailed && (
        <Typography variant="bodySmall" role="alert" style={styles.error}>
          {failure[0]}{' '}
          <Typography variant="bodySmall" {...(canRetry && { color: 'accent', style: styles.retry })}>
            {failure[1]}
          </Typography>
        </Typography>
      )}
    </TessarinTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  answer: { alignItems: 'flex-end', paddingRight: 2 * baseMargin, paddingBottom: baseMargin },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: baseMargin },
  bubble: {
    minWidth: 240,
    maxWidth: 0.8 * screenWidth,
    padding: baseMargin,
    borderRadius: 20,
    backgroundColor: Colors.patientMsgBg,
  },
  attachment: { height: 0.2 * screenHeight },
  picture: { borderRadius: 10, resizeMode: 'cover' },
  error: { marginTop: baseMargin / 2 },
  retry: { ...Fonts.bold, textDecorationLine: 'underline' },
});
