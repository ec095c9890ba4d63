import type { QuestionAnswer, Questionnaire, RatingResults, RatingStateBase } from './rating.state';

export const initialRatingState: RatingStateBase = {
  dataRating: [],
  checkBoxRate: [],
  comments: [],
  dataRatingResult: [],
  resultOf: '',
  isLoading: false,
  isLoadingButton: false,
};

/** Stores the customer's earlier answers about a purchase or delivery. */
export function setResult(state: RatingStateBase, { question_results = [] }: RatingResults, resultOf: string): void {
  state.dataRatingResult = question_results;
  state.resultOf = resultOf;
}

/** Stores the questions, sorted, with empty answers. */
export function setQuestions(state: RatingStateBase, { questions = [] }: Questionnaire): void {
  state.dataRating = questions.toSorted((a, b) => Number(a.sort_order ?? 0) - Number(b.sort_order ?? 0));
  state.checkBoxRate = questions.map(() => '');
  state.comments = questions.map(() => '');
}

export function setAnswer(state: RatingStateBase, answer: QuestionAnswer): void {
  if (answer.page < 0 || answer.page >= state.dataRating.length) return;
  if (answer.prop === 'checkBoxRate') state.checkBoxRate[answer.page] = answer.value;
  else state.comments[answer.page] = answer.value;
}
