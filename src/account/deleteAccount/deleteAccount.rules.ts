import { listOf, record, text } from '@/api/parser';
import type { RemoveCustomer } from '@/app/configuration/globalConfig';

export type FrequentQuestion = { question: string; answer?: string };

const frequentQuestions = listOf(record<FrequentQuestion>({ question: text }, { answer: text }));

export const questionsIn = (config: RemoveCustomer | null | undefined): FrequentQuestion[] =>
  frequentQuestions(config?.questions) ?? [];

/** What a marked passage of an answer leads to. */
export const AnswerType = { PASSWORD: 'password', PHONE: 'phone', DEFAULT: 'default' } as const;
export type AnswerType = (typeof AnswerType)[keyof typeof AnswerType];

export function answerType(passage: string): AnswerType {
  // "Contraseña", in either language.
  if (passage.includes('ñ')) return AnswerType.PASSWORD;
  return /^\d+$/.test(passage.replaceAll(/\s/g, '')) ? AnswerType.PHONE : AnswerType.DEFAULT;
}
