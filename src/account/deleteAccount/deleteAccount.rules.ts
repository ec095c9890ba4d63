import { flag, listOf, record, text } from '@/api/answer';
import type { RemoveCustomer } from '@/app/configuration/globalConfig';

type Configuration = RemoveCustomer | null | undefined;

/** How the backend wants accounts deleted. Without a word from it, at once, and the customer goes back. */
export const AccountConfigHelper = {
  getMessage: (config: Configuration): string => config?.message || '',
  getShowConfirm: (config: Configuration): boolean => flag(config?.show_confirm) ?? false,
  getConfirmText: (config: Configuration): string => config?.confirm_text || '',
  getLogout: (config: Configuration): boolean => flag(config?.logout) ?? false,
};

export type FrequentQuestion = { question: string; answer?: string };

const frequentQuestions = listOf(record<FrequentQuestion>({ question: text }, { answer: text }));

export const questionsIn = (config: Configuration): FrequentQuestion[] => frequentQuestions(config?.questions) ?? [];

/** What a marked passage of an answer leads to. */
export const AnswerType = { PASSWORD: 'password', PHONE: 'phone', DEFAULT: 'default' } as const;
export type AnswerType = (typeof AnswerType)[keyof typeof AnswerType];

export function answerType(passage: string): AnswerType {
  // "Contraseña", in either language.
  if (passage.includes('ñ')) return AnswerType.PASSWORD;
  return /^\d+$/.test(passage.replaceAll(/\s/g, '')) ? AnswerType.PHONE : AnswerType.DEFAULT;
}
