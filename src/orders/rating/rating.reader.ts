import { type Reader, flag, id, listOf, record, text } from '@/api/answer';
import type { Questionnaire, RatingQuestion, RatingResult, RatingResults } from './rating.state';

/** Whatever stands there makes the answer compulsory, unless it says that it isn't. */
const required: Reader<boolean> = (sent) => flag(sent) ?? Boolean(sent);

const readQuestion = record<RatingQuestion>(
  {},
  {
    id,
    question: text,
    allow_score: flag,
    allow_text_answer: flag,
    required_question: required,
    employee_id: id,
    employee_name: text,
    section_employee_image: text,
    section_id: id,
    icon: text,
    sort_order: text,
  },
);

export const readQuestionnaire = record<Questionnaire>({}, { questions: listOf(readQuestion) });

const readResult = record<RatingResult>({}, { question_text: text, rate: text, comment: text });

export const readRatingResults = record<RatingResults>({}, { question_results: listOf(readResult) });
