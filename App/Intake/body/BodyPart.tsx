import { BodyPartSelector } from '@tessarin/components';
import { memo, type ReactNode, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'react-redux';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { ActionCard } from '../../Components/cards/ActionCard';
import { useReducedMotion } from '../../Components/motion/useReducedMotion';
import { I18n } from '../../I18n/I18n';
import { channelToTimeStampForNewPost, useChat, usePost } from '../../Messaging/postParts';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { selectChannel } from '../../Messaging/state/history';
import { trackPress } from '../../Messaging/trackPress';
import { useOneAnswer } from '../../Messaging/useOneAnswer';
import { navigate } from '../../Navigation/navigation';
import { useAppDispatch } from '../../Store/hooks';
import { Colors, Fonts, Images, Metrics } from '../../Themes';
import { type BodyPartQuestion, bodyPartAnswer, readBodyPartQuestion } from './bodyPartQuestion';

/** Asks where it hurts, or shows the member's answer. */
export const BodyPart = memo(({ message }: { message: ReactNode }) => {
  const { post, isMember, isLastPost } = usePost();
  const question = useMemo(() => readBodyPartQuestion(post.props), [post.props]);
  if (isMember) return <Answer {...question} />;
  return isLastPost ? <Question message={message} question={question} /> : null;
});

function Answer({ selectedValues, resource_id }: BodyPartQuestion) {
  const isStill = useReducedMotion();
  return (
    <View style={styles.answer}>
      <BodyPartSelector
        readOnly
        // Touching the picture scrolls the conversation.
        style={styles.untouched}
        imageScale={0.9}
        resourceId={resource_id}
        selectedValues={selectedValues}
        lang={I18n.baseLocale}
        animated={!isStill}
      />
    </View>
  );
}

function Question({ message, question }: { message: ReactNode; question: BodyPartQuestion }) {
  const { channelId, userId } = useChat();
  const dispatch = useAppDispatch();
  const store = useStore<Parameters<typeof selectChannel>[0]>();
  const answerOnce = useOneAnswer();
  const { allow_none, min_selection_count, max_selection_count } = question.config ?? {};

  function sendBodyPartAnswer(codes: readonly string[]) {
    const { answer, flags } = bodyPartAnswer(codes, question);
    // New posts may have arrived while the member was choosing.
    const timeStamp = channelToTimeStampForNewPost(selectChannel(store.getState(), channelId));
    dispatch(PatientHistoryTypes.submitAnswerPostRequest(channelId, userId, answer, timeStamp, flags));
    dispatch(PatientHistoryTypes.updateChannelLastViewed(channelId));
  }

  function navigateToBodyPart() {
    trackPress('Navigate to body part selector');
    navigate('bodyPart', {
      submit: sendBodyPartAnswer,
      resourceId: question.resource_id,
      minSelectionCount: min_selection_count,
      maxSelectionCount: max_selection_count,
    });
  }

  return (
    <View style={styles.question}>
      {message}
      {allow_none ? (
        <View style={styles.choices}>
          <Choice name="Yes" title={I18n.t('BodyPart.actions.yes')} onPress={navigateToBodyPart} />
          <Choice
            name="No"
            title={I18n.t('BodyPart.actions.no')}
            onPress={() => answerOnce(() => sendBodyPartAnswer([]))}
          />
        </View>
      ) : (
        <ActionCard title={I18n.t('BodyPart.title')} icon={Images.bodyIcon} onPress={navigateToBodyPart} />
      )}
    </View>
  );
}

const Choice = ({ name, title, onPress }: { name: string; title: string; onPress: () => void }) => (
  <TessarinTouchableOpacity analyticsName={name} onPress={onPress} style={styles.choice}>
    <Text style={styles.choiceText}>{title}</Text>
  </TessarinTouchableOpacity>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  answer: { width: '100%', maxWidth: 320, aspectRatio: 0.75 },
  untouched: { pointerEvents: 'none' },
  question: { flexShrink: 1, alignItems: 'flex-start' },
  choices: { flexDirection: 'row', gap: baseMargin / 2, width: 240, maxWidth: '100%', marginBottom: 6 },
  choice: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.accent,
    borderRadius: Metrics.radius.medium,
  },
  choiceText: { ...Fonts.style.subheader, color: Colors.text },
});
