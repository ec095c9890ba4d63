import { type StatusBody, successMessageOf } from '@/api/statusBody';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { formWishListSubscribe } from '@/ui/forms/rules/content.rules';
import { strings } from '@/ui/texts';
import { postWishListSubscribe, postWishListUnsubscribe } from '../content.endpoints';
import { type ListId, getWishListFromWishListId } from './lists.rules';
import { type WishList, ListsTypes, postListSubscribeFailed, setLoadingSubscribeState } from './lists.state';
import { refetchList, changeList } from './lists.actions';

const hasReminders = (lists: readonly WishList[], wishlistId: ListId): boolean =>
  Boolean(getWishListFromWishListId(lists, wishlistId)?.subscribed);

/**
 * Refetches the lists before a change of reminders. Returns false and shows a message if another device has changed the
 * reminders, because the customer hasn't seen them yet, or if it has deleted the list. Then `close` is called, too.
 */
const checkReminders =
  (wishlistId: ListId, close: () => void): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const shown = getWishListFromWishListId(getState().ListsReducer.dataList, wishlistId);
    dispatch(setLoadingSubscribeState(true));
    const list = await dispatch(refetchList(wishlistId));
    dispatch(setLoadingSubscribeState(false));
    const isUnchanged = list?.subscribed === shown?.subscribed && list?.subs_frequency === shown?.subs_frequency;
    if (list && isUnchanged) return true;
    AlertManager.singleAlert(strings(list ? 'lists.remindersChanged' : 'lists.deletedElsewhere'));
    if (!list) close();
    return false;
  };

/**
 * Shows the backend's message and closes the modal for reminders. Without a message, the modal stays open and shows the
 * new state.
 */
const closeWithMessageOrStay = (data: StatusBody, onDone: () => void) => {
  const message = successMessageOf(data);
  if (!message) return;
  AlertManager.singleAlert(message);
  onDone();
};

/** Switches reminders of a list on, with the frequency and weekday in the form. */
export const apiPostWishListSubscribe =
  (wishlistId: ListId, onDone: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const form = getState().ListsReducer;
    const errors = formWishListSubscribe(form);
    dispatch(postListSubscribeFailed(errors ?? undefined));
    if (errors || !(await dispatch(checkReminders(wishlistId, onDone)))) return;
    await dispatch(
      changeList({
        change: postWishListSubscribe(form, wishlistId),
        busy: setLoadingSubscribeState,
        types: [ListsTypes.POST_LIST_SUBSCRIBE_SUCCESS, ListsTypes.POST_LIST_SUBSCRIBE_FAILED],
        wasApplied: (lists) => hasReminders(lists, wishlistId),
        onDone: (data) => closeWithMessageOrStay(data, onDone),
      }),
    );
  };

/** Switches reminders of a list off. */
export const apiPostWishListUnsubscribe =
  (wishlistId: ListId, onDone: () => void): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (!(await dispatch(checkReminders(wishlistId, onDone)))) return;
    await dispatch(
      changeList({
        change: postWishListUnsubscribe(wishlistId),
        busy: setLoadingSubscribeState,
        wasApplied: (lists) => !hasReminders(lists, wishlistId),
        onDone: (data) => closeWithMessageOrStay(data, onDone),
      }),
    );
  };
