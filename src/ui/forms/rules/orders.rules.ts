import { type Typed, textOf } from './errorsOf';

type Answers = {
  dataRating: readonly { required_question?: boolean }[];
  checkBoxRate: readonly Typed[];
  comments: readonly Typed[];
};

/** One flag for each question: whether it must be answered and has neither a score nor a comment. */
export const formRatingHomeService = ({ dataRating, checkBoxRate, comments }: Answers): boolean[] =>
  dataRating.map(
    ({ required_question }, i) =>
      Boolean(required_question) && textOf(checkBoxRate[i]) === '' && textOf(comments[i]) === '',
  );
