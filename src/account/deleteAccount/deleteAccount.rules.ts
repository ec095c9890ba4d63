/*
 * Reads the frequent questions from the configuration, with an empty list if they can't be parsed,
 * and sorts highlighted passages into kinds.
 */
import { listOf, record, text } from '@/api/parser';
import type { AccountDeletionConfig } from '@/app/configuration/globalConfig';

export type FrequentQuestion = { question: string; answer?: string };

const parseFrequentQuestions = listOf(record<FrequentQuestion>({ question: text }, { answer: text }));

export const getFrequentQuestions = (config: AccountDeletionConfig | null | undefined): FrequentQuestion[] =>
  parseFrequentQuestions(config?.questions) ?? [];

/** Kinds of highlighted passages in an answer. */
export const AnswerType = { PASSWORD: 'password', PHONE: 'phone', DEFAULT: 'default' } as const;
export type AnswerType = (typeof AnswerType)[keyof typeof AnswerType];

export function getPassageType(passage: string): AnswerType {
  // Recognises "contraseña" (password) by its "ñ".
  if (passage.includes('ñ')) return AnswerType.PASSWORD;
  // Spaces are ignored, so '900 100 200' is a phone number. A plus sign or an empty passage gives
  // `DEFAULT`.
  return /^\d+$/.test(passage.replaceAll(/\s/g, '')) ? AnswerType.PHONE : AnswerType.DEFAULT;
}
