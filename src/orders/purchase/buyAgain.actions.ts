import type { Action } from '@reduxjs/toolkit';
import { wordsOf } from '@/api/callApi';
import type { SentRequest } from '@/api/endpoint';
import { type OnError, type OnSuccess, type Outcome, outcomeOf } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { hideLoader, showLoader } from '@/app/loader/loader.state';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { changeCart } from '@/catalog/cart/cart.actions';
import type { Cart } from '@/catalog/cart/cart.state';
import { strings } from '@/ui/texts';

const offerCart = (message: string): void =>
  AlertManager.singleAlertTwoButtons(
    '',
    message,
    strings('button.accept'),
    strings('button.goToCart'),
    () => {},
    () => RouteManager.route(RouteManager.cart),
  );

type Again = {
  send: (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Cart | Outcome>;
  busy: (on: boolean) => Action;
  /** Said beside what became of it. */
  types: readonly [success: string, failed: string];
  /** What is said when the backend has no words of its own. */
  added?: string;
};

/** Puts what was bought once, or stands in a list, into the cart, and offers the way there. A refusal leaves the cart as it is. */
export const buyAgain =
  ({ added = strings('orders.reorderSuccess'), ...again }: Again): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(showLoader());
    await dispatch(
      changeCart({
        ...again,
        onSuccess: (answer) => {
          const { code, message } = outcomeOf(answer);
          offerCart((String(code) === '0' && message) || added);
        },
        onRefused: (failure) => offerCart(wordsOf(failure) || strings('error.server400')),
      }),
    );
    dispatch(hideLoader());
  };
