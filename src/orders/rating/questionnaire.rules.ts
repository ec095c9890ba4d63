import type { FormError } from '@/ui/forms/formError';
import { strings } from '@/ui/texts';
import type { QuestionResult } from '../orders.endpoints';
import type { RatingStateBase, RatingQuestion, RatingResult } from './rating.state';

export type QuestionsAndAnswers = Pick<RatingStateBase, 'dataRating' | 'checkBoxRate' | 'comments'>;

/** Returns the answers in the format of the request: one entry per question, even without an answer. */
export const getJsonQuestionResults = ({ dataRating, checkBoxRate, comments }: QuestionsAndAnswers): QuestionResult[] =>
  dataRating.map(({ id = '', question = '', employee_id = '', section_id = '' }, page) => ({
    question_id: id,
    question_text: question,
    rate: checkBoxRate[page] ?? '',
    comment: comments[page] ?? '',
    employeeId: employee_id,
    sectionId: section_id,
  }));

/**
 * Returns true if a required answer about a purchase is missing. If the question takes a score, a comment alone isn't
 * enough. `formRatingHomeService` checks the answers about a delivery.
 */
export function isAnswerMissing({ dataRating, checkBoxRate, comments }: QuestionsAndAnswers, page: number): boolean {
  const { required_question, allow_score, allow_text_answer }: RatingQuestion = dataRating[page] ?? {};
  if (!required_question) return false;
  return allow_score ? checkBoxRate[page] === '' : Boolean(allow_text_answer) && comments[page] === '';
}

/** Validates the answer on a page. Returns null if it is valid. */
export const formRatingPurchase = (answers: QuestionsAndAnswers, page: number): FormError[] | null =>
  isAnswerMissing(answers, page) ? [{ key: 'checkBoxRate', value: strings('error.form.noOptionSelected') }] : null;

/** Returns false for a question that the customer has skipped: the backend sends the score "0" and no comment. */
export const isAnswered = ({ rate, comment }: RatingResult): boolean => Boolean(comment) || rate !== '0';
