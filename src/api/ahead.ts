import type { Reply } from './exchange';

type Coming = Promise<Reply | undefined>;

const answers = new Map<string, Coming>();

/** In place of a request's callbacks: the answer waits for the next request that asks the same. */
export const keep = (): void => undefined;

export const keepAnswer = (question: string, answer: Coming): void => void answers.set(question, answer);

/** The answer that waits for a question, for once. */
export function takeAnswer(question: string): Coming | undefined {
  const answer = answers.get(question);
  answers.delete(question);
  return answer;
}

export const forgetAnswers = (): void => answers.clear();
