import { getJsonQuestionResults, isAnswered, isAnswerMissing } from './questionnaire.rules';
import type { RatingQuestion } from './rating.state';

const scored = { required_question: true, allow_score: true, allow_text_answer: true };
const commented = { required_question: true, allow_text_answer: true };

test.each<[string, RatingQuestion, score: string, comment: string, expected: boolean]>([
  ['required score, only a comment given', scored, '', 'Good', true],
  ['required score, given', scored, '4', '', false],
  ['required comment, not given', commented, '', '', true],
  ['required comment, given', commented, '', 'Good', false],
  ['optional score, not given', { allow_score: true }, '', '', false],
  ['required question that takes neither score nor comment', { required_question: true }, '', '', false],
])('checks whether an answer is missing: %s', (_, question, score, comment, expected) => {
  expect(isAnswerMissing({ dataRating: [question], checkBoxRate: [score], comments: [comment] }, 0)).toBe(expected);
});

test('sends every question, answered or not', () => {
  const fish = { id: '1', question: 'Fish?', employee_id: '42', section_id: '7' };
  const answers = { dataRating: [fish, { id: '2' }], checkBoxRate: ['4', ''], comments: ['Good', ''] };
  expect(getJsonQuestionResults(answers)).toEqual([
    { question_id: '1', question_text: 'Fish?', rate: '4', comment: 'Good', employeeId: '42', sectionId: '7' },
    { question_id: '2', question_text: '', rate: '', comment: '', employeeId: '', sectionId: '' },
  ]);
});

test.each([
  [{ rate: '0', comment: '' }, false],
  [{ rate: '0', comment: 'Good' }, true],
  [{ rate: '3', comment: '' }, true],
])('shows the answer %j: %p', (result, isShown) => expect(isAnswered(result)).toBe(isShown));
