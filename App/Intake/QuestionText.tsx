import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TessarinAutolink } from '../Components/texts/TessarinAutolink';
import { type MarkdownStyles, TessarinMarkdown } from '../Components/texts/TessarinMarkdown';
import { focusOn } from '../Platform/focusOn';
import type { PostProps } from '../Services/chatRecords';
import { Colors, Fonts, Metrics } from '../Themes';
import { IntakeWaitingSteps } from './IntakeWaitingSteps';
import { fullscreenOf, readPrompt } from './prompt';
import { DescriptionStyle, QuestionDescription } from './QuestionDescription';

type QuestionTextProps = {
  post: { message?: string; props?: PostProps | null };
  currentStepIndex?: number;
  /** One of several questions that are answered together. */
  isMultiPrompt?: boolean;
};

/** The text of a question. A new question takes the focus, so that screen readers and the keyboard continue there. */
export function QuestionText({ post, currentStepIndex, isMultiPrompt = false }: QuestionTextProps) {
  const heading = useRef<View>(null);
  useEffect(() => {
    if (!isMultiPrompt) focusOn(heading.current);
  }, [isMultiPrompt]);

  if (!post.message) return null;
  const { description } = readPrompt(post.props ?? {});
  const fullscreen = fullscreenOf(post);
  const steps = fullscreen.loading?.steps;
  return (
    <>
      <View ref={heading} tabIndex={-1} style={noRing}>
        <TessarinAutolink
          text={post.message}
          variant={isMultiPrompt ? 'h3' : 'h1'}
          style={isMultiPrompt ? styles.subQuestionText : styles.questionText}
          {...{ 'aria-level': isMultiPrompt ? 2 : 1 }}
        />
      </View>
      {(description || steps) && (
        <QuestionDescription member_app_fullscreen={fullscreen}>
          <TessarinMarkdown
            markdown={description}
            styles={fullscreen.description_style === DescriptionStyle.card ? cardDescription : plainDescription}
          />
          {steps && <IntakeWaitingSteps steps={steps} currentStepIndex={currentStepIndex} />}
        </QuestionDescription>
      )}
    </>
  );
}

/** The focus ring is only for elements that can be pressed. */
const noRing = { outlineWidth: 0 };

const styles = StyleSheet.create({
  questionText: { color: Colors.text, marginTop: 25, marginBottom: Metrics.baseMargin },
  subQuestionText: { color: Colors.text, marginTop: 24 },
});

const body = { ...Fonts.style.body, color: Colors.textSecondary };
const picture = { height: 340 };
const plainDescription: MarkdownStyles = { p: { ...body, minWidth: 220 }, li: body, imageWrapper: picture };
const cardDescription: MarkdownStyles = {
  p: { ...Fonts.style.body, lineHeight: 21, minWidth: 220 },
  imageWrapper: picture,
};
