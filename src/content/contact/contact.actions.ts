import { callApi, showLost } from '@/api/callApi';
import { type ContactForm, postCustomerContact } from '@/api/content.endpoints';
import { RouteManager } from '@/app/router/RouteManager';
import type { NextStep } from '@/app/router/useNextStep';
import type { AppThunk } from '@/app/store';
import { formContact, hasFurtherReasons } from '@/ui/forms/rules/content.rules';
import { clearDataContact, postContactFailed, postContactSuccess, setLoadingState } from './contact.state';

let openForm = {};

/** Begins an empty form: what becomes of a message that was written in an earlier one doesn't change it. */
export const openContact = (): AppThunk => (dispatch) => {
  openForm = {};
  dispatch(clearDataContact());
};

/** Sends a message to the chain once it is right. Resolves to what follows, if the chain has it. */
export const apiPostCustomerContact =
  (values: ContactForm): AppThunk<Promise<NextStep | undefined>> =>
  async (dispatch) => {
    const errors = formContact(values);
    dispatch(postContactFailed(errors ?? undefined));
    if (errors) return undefined;

    const form = openForm;
    const isOpen = () => form === openForm;
    // A further reason that was chosen before belongs to another one.
    const sent = { ...values, option2: hasFurtherReasons(values.option) ? values.option2 : '' };
    const isSent = await dispatch(
      callApi((onError, onSuccess) => postCustomerContact(sent, onError, onSuccess), {
        busy: (on) => () => void (isOpen() && dispatch(setLoadingState(on))),
        onSuccess: () => void (isOpen() && dispatch(postContactSuccess())),
        onLost: showLost,
      }),
    );
    return isSent ? () => RouteManager.route(RouteManager.contactSuccess, { type: 'replace' }) : undefined;
  };
