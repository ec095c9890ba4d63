import { mutate } from '@/api/mutate';
import { RouteManager } from '@/app/router/RouteManager';
import type { NextStep } from '@/app/router/useNextStep';
import type { AppThunk } from '@/app/store';
import { formContact, hasSubcategories } from '@/ui/forms/rules/content.rules';
import { type ContactForm, postCustomerContact } from '../content.endpoints';
import { postContactFailed, postContactSuccess, setLoadingState } from './contact.state';

/** Validates and sends a message. Returns a function that opens the next screen, or `undefined` after an error. */
export const apiPostCustomerContact =
  (values: ContactForm): AppThunk<Promise<NextStep | undefined>> =>
  async (dispatch, getState) => {
    const errors = formContact(values);
    dispatch(postContactFailed(errors ?? undefined));
    if (errors) return undefined;

    // Don't send a second reason that the form hides.
    const sent = { ...values, option2: hasSubcategories(values.option) ? values.option2 : '' };
    const { is } = await dispatch(mutate(postCustomerContact(sent), { unverifiable: true, busy: setLoadingState }));
    if (is !== 'done') return undefined;
    // Don't clear the form if it contains another message by now.
    if (getState().ContactReducer.message === values.message) dispatch(postContactSuccess());
    return () => RouteManager.route(RouteManager.contactSuccess, { type: 'replace' });
  };
