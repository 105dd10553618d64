import { isRecord } from '@tessarin/shape';
import { useMemo, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { corners } from '../../Components/cards/corners';
import { raised } from '../../Components/cards/raised';
import { useScreenView } from '../../Components/layout/useScreenView';
import { Icon } from '../../Components/pictures/Icon';
import { I18n } from '../../I18n/I18n';
import { Colors, Fonts, Metrics } from '../../Themes';
import { useChat, usePost } from '../conversation/contexts';
import type { AnyPost } from '../state/records';
import { trackPress } from '../trackPress';
import { useOneAnswer } from '../useOneAnswer';
import { type Choice, choicesOf, getQuestionFromPost, isSameChoice } from './classify';
import { fromOtherFeatures } from './fromOtherFeatures';

function offeredBy(post: AnyPost): readonly Choice[] {
  const question = getQuestionFromPost(post);
  const data = isRecord(question) && isRecord(question.data) ? question.data : {};
  return Array.isArray(data.choices) ? data.choices.filter(isRecord) : (choicesOf(post) ?? []);
}

type ChoiceStackProps = { choices: readonly Choice[]; onPress: (choice: Choice) => void };

function ChoiceStack({ choices, onPress }: ChoiceStackProps) {
  return (
    <View style={styles.stack}>
      {choices.map((choice, index) => {
        const text = choice.text || choice.display;
        const look = ({ pressed }: { pressed: boolean }): StyleProp<ViewStyle> => [
          styles.choice,
          corners(index, choices.length, 10),
          pressed && styles.highlighted,
        ];
        return (
          <Pressable key={choice.id ?? text} onPress={() => onPress(choice)} role="button" style={look}>
            <Text style={styles.text}>{text}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/** Each press sends an answer. */
export function SingleChoice() {
  const { post } = usePost();
  const { sendSingleChoiceAnswer } = useChat();
  const answerOnce = useOneAnswer();
  const choices = useMemo(() => offeredBy(post), [post]);
  const choose = (choice: Choice) =>
    answerOnce(() => {
      trackPress('Single choice selected');
      sendSingleChoiceAnswer(post, choice);
    });
  return <ChoiceStack choices={choices} onPress={choose} />;
}

/** The selection after a press on one of the choices. */
export function pressChoice(chosen: readonly Choice[], choice: Choice, noneOfTheAbove: string): readonly Choice[] {
  if (choice.exclusive) return [choice];
  const sameGroup = chosen.filter(({ group_id }) => group_id === choice.group_id);
  const others = sameGroup.filter((other) => !isSameChoice(other, choice));
  const next = others.length < sameGroup.length ? others : [...sameGroup, choice];
  const none = next.findIndex(({ display }) => display === noneOfTheAbove);
  return next.filter((_, index) => index !== none);
}

/** Several choices that the member ticks and then sends together. */
export function MultiChoice() {
  const { post } = usePost();
  const { sendMultiChoiceAnswer } = useChat();
  const answerOnce = useOneAnswer();
  const [ticked, setTicked] = useState<readonly Choice[]>([]);

  const noneOfTheAbove = I18n.t('ChatScreen.noneOfTheAbove');
  const choices = useMemo(() => {
    const offered = offeredBy(post);
    const isOlderKind = post.props?.type === 'multiSelect.v1';
    return isOlderKind ? [...offered, { display: noneOfTheAbove, exclusive: true }] : offered;
  }, [post, noneOfTheAbove]);
  // In the order in which they were ticked, but with the question's current data.
  const chosen = ticked.flatMap((choice) => choices.filter((offered) => isSameChoice(offered, choice)));

  return (
    <View style={styles.column}>
      <View style={styles.stack}>
        {choices.map((choice, index) => {
          const isChosen = chosen.includes(choice);
          const press = () => {
            trackPress('Choice pressed');
            setTicked(pressChoice(chosen, choice, noneOfTheAbove));
          };
          return (
            <Pressable
              key={choice.id ?? choice.display}
              onPress={press}
              role="checkbox"
              aria-checked={isChosen}
              style={[
                styles.choice,
                styles.ticked,
                corners(index, choices.length, Metrics.radius.medium),
                isChosen && styles.highlighted,
              ]}
            >
              <Icon
                variant="material"
                src={isChosen ? 'check-box' : 'check-box-outline-blank'}
                size={Fonts.size.large}
                color={isChosen ? 'text' : 'dim'}
                testID={isChosen ? 'checkbox-selected' : 'checkbox-unselected'}
              />
              <Text style={styles.text}>{choice.display}</Text>
            </Pressable>
          );
        })}
      </View>
      <PrimaryButton
        title={I18n.t('ChatScreen.actions.submit')}
        analyticsName="IntakeComponent.multichoice.next"
        disabled={chosen.length === 0}
        onPress={() => answerOnce(() => sendMultiChoiceAnswer(post, chosen))}
      />
    </View>
  );
}

/** Practitioners to book with, and a button for others. */
export function IvrelProviderList() {
  const { post } = usePost();
  const { sendSingleChoiceAnswer } = useChat();
  const { isBigScreen } = useScreenView();
  const answerOnce = useOneAnswer();
  const choices = choicesOf(post) ?? [];
  const { ProviderList } = fromOtherFeatures;

  const sendAs = (name: string) => (choice: Choice) =>
    answerOnce(() => {
      trackPress(name);
      sendSingleChoiceAnswer(post, choice);
    });
  const choose = sendAs('Provider choice selected');

  if (!ProviderList) return <ChoiceStack choices={choices} onPress={choose} />;
  return (
    <View style={[styles.providers, { maxWidth: isBigScreen ? 600 : 280 }]}>
      <ProviderList
        data={choices}
        onPress={choose}
        onPressMoreOptions={sendAs('Provider choice - more options selected')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { maxWidth: '100%' },
  stack: {
    ...raised,
    gap: 1,
    minWidth: 240,
    maxWidth: 600,
    borderRadius: 10,
    // Visible as a line between the choices.
    backgroundColor: Colors.elementsBorder,
  },
  choice: {
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: Metrics.baseMargin * 0.75,
    paddingHorizontal: Metrics.baseMargin,
    backgroundColor: Colors.elementsBg,
  },
  ticked: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: Metrics.baseMargin / 2 },
  highlighted: { backgroundColor: Colors.multiSelectMsgBg },
  text: { ...Fonts.style.subheader, fontSize: 16, lineHeight: 20, flexShrink: 1, color: Colors.text },
  providers: { width: '100%', margin: Metrics.baseMargin },
});
