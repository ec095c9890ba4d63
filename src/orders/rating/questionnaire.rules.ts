import type { QuestionResult } from '@/api/orders.endpoints';
import type { FormError } from '@/ui/forms/formError';
import { strings } from '@/ui/texts';
import type { RatingAnswers, RatingQuestion, RatingResult } from './rating.state';

/** A questionnaire as the customer has filled it in. */
export type Answers = Pick<RatingAnswers, 'dataRating' | 'checkBoxRate' | 'comments'>;

/** What is sent: every question in its order, answered or not. */
export const getJsonQuestionResults = ({ dataRating, checkBoxRate, comments }: Answers): QuestionResult[] =>
  dataRating.map(({ id = '', question = '', employee_id = '', section_id = '' }, page) => ({
    question_id: id,
    question_text: question,
    rate: checkBoxRate[page] ?? '',
    comment: comments[page] ?? '',
    employeeId: employee_id,
    sectionId: section_id,
  }));

/** Whether a question about a purchase still needs its answer: where it takes a score, a comment alone isn't one. */
export function isAnswerMissing({ dataRating, checkBoxRate, comments }: Answers, page: number): boolean {
  const { required_question, allow_score, allow_text_answer }: RatingQuestion = dataRating[page] ?? {};
  if (!required_question) return false;
  return allow_score ? checkBoxRate[page] === '' : Boolean(allow_text_answer) && comments[page] === '';
}

export const formRatingPurchase = (answers: Answers, page: number): FormError[] | null =>
  isAnswerMissing(answers, page) ? [{ key: 'checkBoxRate', value: strings('error.form.noOptionSelected') }] : null;

/** Whether the customer answered a question at all. */
export const isAnswered = ({ rate, comment }: RatingResult): boolean => Boolean(comment) || rate !== '0';
