import type { Id } from '@/api/parser';
import type { FormError } from '@/ui/forms/formError';
import { collectErrors, toTrimmedText } from '@/ui/forms/rules/collectErrors';
import { hasPhoneLength } from '@/ui/forms/rules/phones';
import { FormErrors, formRegex, isChecked, isValidDocument } from '@/ui/forms/validators';
import { type PlainTextKey, strings } from '@/ui/texts';
import { type CampaignResponse, ResponseCodeType } from '../responses.rules';
import type { Participation } from '../scratches/scratches.state';
import type { RegisterCodeState } from './registerCode.state';
import type { RGPDFormState } from './rgpdForm.state';

const titleKeys: Readonly<Record<string, PlainTextKey>> = {
  [ResponseCodeType.SUCCESS]: 'registerCodeForRaffle.alerts.register.onSuccess.title',
  [ResponseCodeType.CODE_NOT_EXISTS]: 'registerCodeForRaffle.alerts.register.codeDoesNotExist.title',
};

/** Returns the backend's message, or else a text for the response code. */
export const getRaffleMessage = ({ code, message }: CampaignResponse): string =>
  message || strings(titleKeys[String(code)] ?? 'registerCodeForRaffle.alerts.register.onRequestFailed.title');

const normalizeCode = (code: Id) => String(code).trim().toUpperCase();

/** Returns true if the list contains the card with this code, and the card takes part in a raffle. */
export const isInRaffle = (cards: readonly Participation[], code: Id): boolean =>
  cards.some((card) => card.associated_raffle && normalizeCode(card.participation_id) === normalizeCode(code));

const isOneWord = (text: string) => formRegex[FormErrors.NOT_EMPTY].test(text);

/** Returns the errors of a typed code. Ignores leading and trailing spaces. */
export function registerCodeForRaffleValidation({ formCode }: Pick<RegisterCodeState, 'formCode'>): FormError[] | null {
  const code = toTrimmedText(formCode);
  return collectErrors(
    ['formCode', isOneWord(code), 'error.form.notEmpty'],
    ['formCode', !isOneWord(code) || formRegex[FormErrors.ALPHA_NUMERIC].test(code), 'error.form.onlyAlphaNumeric'],
  );
}

type PersonalData = Pick<RGPDFormState, 'acceptedRpgd' | 'dni' | 'island' | 'phone'>;

/** Returns the errors of the personal data that the raffle needs. */
export const RGPDFormManager = ({ dni, island, phone, acceptedRpgd }: PersonalData): FormError[] | null =>
  collectErrors(
    ['dni', isOneWord(dni), 'error.form.notEmpty'],
    ['phone', toTrimmedText(phone) !== '', 'error.form.notEmpty'],
    ['dni', dni === '' || isValidDocument(dni), 'error.form.invalidDni'],
    ['phone', toTrimmedText(phone) === '' || hasPhoneLength(phone), 'error.form.invalidPhone'],
    ['island', Boolean(island && island.value), 'error.form.notEmpty'],
    ['acceptedRpgd', isChecked(acceptedRpgd), 'error.form.notEmpty'],
  );
