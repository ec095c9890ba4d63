import { type Parser, flag, id, listOf, record, text } from '@/api/parser';
import type { Questionnaire, RatingQuestion, RatingResult, RatingResults } from './rating.state';

/** A question is also required if the backend sends an unknown value that isn't empty, like "yes". */
const parseIsRequired: Parser<boolean> = (sent) => flag(sent) ?? Boolean(sent);

const parseQuestion = record<RatingQuestion>(
  {},
  {
    id,
    question: text,
    allow_score: flag,
    allow_text_answer: flag,
    required_question: parseIsRequired,
    employee_id: id,
    employee_name: text,
    section_employee_image: text,
    section_id: id,
    icon: text,
    sort_order: text,
  },
);

export const parseQuestionnaire = record<Questionnaire>({}, { questions: listOf(parseQuestion) });

const parseQuestionResult = record<RatingResult>({}, { question_text: text, rate: text, comment: text });

export const parseRatingResults = record<RatingResults>({}, { question_results: listOf(parseQuestionResult) });
