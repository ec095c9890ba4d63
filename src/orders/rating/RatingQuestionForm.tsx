/*
 * Draws one question with its image, the stars, the comment field and the note about a missing
 * answer. It keeps no answers itself: values come in as props, and each change goes out through
 * onValueChange with the page and the name of the changed value. The red frame and the scrolling
 * depend on the error of the last validation together with isAnswerMissing, so the marks vanish as
 * soon as an answer arrives.
 */
import { useMemo } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { useScrollToError } from '@/ui/forms/useScrollToError';
import { WrongFieldsNote } from '@/ui/forms/WrongFieldsNote';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { InputSize, SizeType, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { QuestionImage } from './QuestionImage';
import type { QuestionAnswer, RatingStateBase, RatingQuestion } from './rating.state';
import { StarPicker } from './Stars';

type RatingQuestionFormProps = {
  question: RatingQuestion;
  page: number;
  checkBoxRate: RatingStateBase['checkBoxRate'][number];
  comments: string;
  /**
   * Errors of the last validation. Each validation creates a new object, so that the form scrolls to the error again.
   */
  error: object | null;
  /**
   * Decided by the caller, as the questionnaires about purchases and deliveries determine it in
   * different ways.
   */
  isAnswerMissing: boolean;
  onValueChange: (answer: QuestionAnswer) => void;
};

type ScoreInputProps = Pick<
  RatingQuestionFormProps,
  'question' | 'page' | 'checkBoxRate' | 'error' | 'onValueChange'
> & {
  isWrong: boolean;
};

/**
 * Translates between the number of stars and the configured score. With the scores '10' and '20',
 * a stored '20' is found at index 1 and fills 2 stars, and choosing 2 stars stores '20' again. A
 * value that matches no score gives -1 + 1 = 0 stars. Both sides are compared as strings, so 20
 * and '20' are the same score, but the value is stored in the type of the configuration.
 */
function ScoreInput({ question, page, checkBoxRate, error, isWrong, onValueChange }: ScoreInputProps) {
  const options = useAppSelector(({ AppReducer }) => AppReducer.dataRatingScores) ?? [];
  // The ref goes to the framed view, so that the form can scroll to the stars when they are wrong.
  const frame = useScrollToError(error, isWrong);
  return (
    <View collapsable={false} ref={frame} style={[styles.score, isWrong && styles.wrong]}>
      <StarPicker
        filled={options.findIndex(({ value }) => String(value) === String(checkBoxRate)) + 1}
        name={question.question}
        onChoose={(count) => onValueChange({ page, prop: 'checkBoxRate', value: options[count - 1]?.value ?? '' })}
        total={options.length}
      />
    </View>
  );
}

/**
 * The const assertion keeps the literal type 'group', where a plain object would widen it to
 * string.
 */
const groupProps = { role: 'group' } as const;

/** A question with a field for the score, for a comment, or both. */
export function RatingQuestionForm(props: RatingQuestionFormProps) {
  const { question, page, comments, error, isAnswerMissing, onValueChange } = props;
  const { allow_score, allow_text_answer, required_question, employee_id: id, employee_name: name } = question;
  // An error alone isn't enough, because it stays set while the customer fills in the answer.
  const isWrong = error !== null && isAnswerMissing;
  // A comment is compulsory only if the question is required and can't be scored. Next to a score
  // it stays optional, which the placeholder says as well.
  const needsComment = required_question && !allow_score;
  // Memoized so that typing doesn't pass a new list to the field on each render. A new validation
  // brings a new error object and therefore a new list.
  const commentErrors = useMemo(
    () => (error && needsComment ? [{ key: 'comments', value: strings('contact.error.invalidMessage') }] : null),
    [error, needsComment],
  );
  return (
    <View {...groupProps} aria-label={question.question} style={styles.form}>
      <QuestionImage question={question} />
      <VemoText accessibilityRole="header" center fontWeight="600" size="h5">
        {question.question}
      </VemoText>
      {id && name ? <VemoText center color={TextColors.quiet}>{`${id} - ${name}`}</VemoText> : null}
      {allow_score ? <ScoreInput {...props} isWrong={isWrong} /> : null}
      {allow_text_answer ? (
        <TextInputSimple
          borderColor={Colors.grayLine}
          error={commentErrors}
          field="comments"
          multiline
          onSubmitting={Keyboard.dismiss}
          onValueChange={(prop, value) => onValueChange({ page, prop, value })}
          placeholder={strings(needsComment ? 'placeholder.addComments' : 'placeholder.addCommentsOptional')}
          returnKey="done"
          style={styles.comment}
          textColor={Colors.neutralBlack}
          value={comments}
        />
      ) : null}
      {isWrong ? <WrongFieldsNote /> : null}
    </View>
  );
}

/**
 * The transparent border already takes up its space, so turning it red doesn't move the stars.
 */
const styles = StyleSheet.create({
  form: { gap: Style.PADDING_LESS8, paddingVertical: Style.PADDING },
  score: {
    gap: Style.PADDING_LESS5,
    paddingVertical: Style.PADDING_LESS5,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: SizeType.BORDER_RADIUS,
  },
  wrong: { borderColor: Colors.redError },
  comment: { height: 2 * InputSize.INPUT_50 },
});
