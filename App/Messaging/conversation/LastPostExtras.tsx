import { isRecord } from '@tessarin/shape';
import { StyleSheet, View } from 'react-native';
import { TessarinMarkdown } from '../../Components/texts/TessarinMarkdown';
import { Colors } from '../../Themes/colors';
import { IvrelProviderList, MultiChoice, SingleChoice } from '../posts/ChoiceReplies';
import { choicesOf, getQuestionFromPost, isCalendar, isCmsContent } from '../posts/classify';
import type { AnyPost } from '../state/records';
import { usePost } from './contexts';

function repliesFor(post: AnyPost) {
  const type = post.props?.type;
  if (type === 'prompt_choice_multi' || type === 'multiSelect.v1') return MultiChoice;
  if (type === 'prompt_provider_list') return IvrelProviderList;
  return choicesOf(post)?.length ? SingleChoice : undefined;
}

/** Whether the post is drawn as a card, which has the button for its choice. */
const isCard = (post: AnyPost) => isCalendar(post) || isCmsContent(post);

/** Whether there are buttons at the end of the conversation while this post is the newest. */
export const offersChoices = (post: AnyPost) => !isCard(post) && repliesFor(post) !== undefined;

/** The answer buttons and small print below the newest post. They disappear once another post follows. */
export function LastPostExtras() {
  const { post } = usePost();
  if (isCard(post)) return null;
  const Replies = repliesFor(post);
  if (Replies) {
    return (
      <View style={styles.replies}>
        <Replies />
      </View>
    );
  }
  const question = getQuestionFromPost(post);
  if (!isRecord(question) || typeof question.note !== 'string') return null;
  return (
    <View style={styles.note}>
      <TessarinMarkdown markdown={question.note} styles={noteStyles} />
    </View>
  );
}

const noteText = { fontSize: 12, color: Colors.buttonPrimarySelected };
const noteStyles = { body: noteText, p: noteText, ul: { marginTop: 0, marginBottom: 8, marginLeft: -12 } };

const styles = StyleSheet.create({
  replies: { alignItems: 'flex-end', marginTop: 8 },
  note: { marginVertical: 8 },
});
