import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { I18n } from '../../I18n/I18n';
import { promptsIn } from '../../Messaging/intakeAnswers';
import { Metrics } from '../../Themes';
import { type AnswerFormProps, type IntakeChoice, readPrompt } from '../prompt';
import { QuestionText } from '../QuestionText';
import { IntakeSingleChoice } from './IntakeSingleChoice';

/** Several questions on one page, answered together. */
export function IntakeMultiSubPrompt({
  prompts,
  title,
  sendAnswer,
  disabled,
  ...prompt
}: AnswerFormProps<[choices: IntakeChoice[]]>) {
  const [answers, setAnswers] = useState<Readonly<Record<number, IntakeChoice>>>({});
  const { member_app_fullscreen } = prompt;
  const questions = useMemo(
    () => promptsIn({ prompts }).map((question) => readPrompt({ ...question, member_app_fullscreen })),
    [prompts, member_app_fullscreen],
  );
  const chosen = questions.flatMap((_, index) => answers[index] ?? []);

  return (
    <ScrollView style={styles.form} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <View style={styles.text}>
        <QuestionText post={{ message: title, props: prompt }} />
      </View>
      {questions.map((question, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two questions may be alike
        <View key={`${question.title} ${index}`}>
          <View style={styles.text}>
            <QuestionText post={{ message: question.title, props: question }} isMultiPrompt />
          </View>
          <IntakeSingleChoice
            {...question}
            isMultiPrompt
            sendAnswer={(choice) => setAnswers((before) => ({ ...before, [index]: choice }))}
          />
        </View>
      ))}
      <View style={styles.footer}>
        <PrimaryButton
          title={I18n.t('IntakeComponent.next')}
          analyticsName="IntakeComponent.multiSubPrompt.next"
          disabled={disabled || chosen.length < questions.length}
          onPress={() => sendAnswer(chosen)}
        />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 1 },
  content: { flexGrow: 1, gap: Metrics.baseMargin / 2 },
  text: { paddingHorizontal: 2 * Metrics.baseMargin, marginBottom: Metrics.baseMargin },
  footer: { flexGrow: 1, justifyContent: 'flex-end', paddingBottom: Metrics.bottomSpace },
});
