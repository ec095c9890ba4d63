/*
 * Shows a modal for the reminders of the selected list: the current ones with a button to cancel
 * them if the list is subscribed, otherwise a form for new ones. `useSelectedList` finds the list
 * through `listSelected`, which has to be set before the modal opens. The close button and the
 * actions share `closeWithContent`, which freezes the list and then starts the fade. This matters
 * because the store can change `subscribed` while the modal is still visible.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { LabelAndValue } from '@/ui/kit/LabelAndValue';
import { LIGHT_BOX_CLOSE_SIZE, FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LightBox } from '@/ui/kit/LightBox';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { apiGetWishLists } from './lists.actions';
import { apiPostWishListSubscribe, apiPostWishListUnsubscribe } from './reminders.actions';
import { getArrayDay, getWishListFromWishListId } from './lists.rules';
import type { WishList } from './lists.state';
import { useListsForm } from './useListsForm';

/**
 * The two forms don't close the modal themselves. They hand `onDone` to their action, so the modal
 * stays open until that calls it.
 */
type RemindersProps = { listId: WishList['wishlist_id']; onDone: () => void };

/** Form for the frequency and the weekday of new reminders. */
function NewRemindersForm({ listId, onDone }: RemindersProps) {
  const dispatch = useAppDispatch();
  // The choices come from another part of the store and may be missing there. The picker then gets
  // an empty array instead of failing.
  const frequencies = useAppSelector(({ AppReducer }) => AppReducer.wishlistSubscribeFrequencies) ?? [];
  const { form, change } = useListsForm();
  const subscribe = () => {
    Keyboard.dismiss();
    // Passes neither the frequency nor the weekday: the pickers write both to the form state in
    // the store through `change`, and the action has to read them there.
    void dispatch(apiPostWishListSubscribe(listId, onDone));
  };
  return (
    <>
      <View>
        <TextInputLayoutPickerItem
          data={frequencies}
          error={form.error}
          field="optionSubscribeSelect"
          idSelect={form.optionSubscribeSelect}
          onChange={change}
        />
        <TextInputLayoutPickerItem
          data={getArrayDay()}
          error={form.error}
          field="optionDaySelected"
          idSelect={form.optionDaySelected}
          onChange={change}
        />
      </View>
      <VemoButton buttonText={strings('button.continue')} loading={form.isLoadingListSubscribe} onPress={subscribe} />
    </>
  );
}

/**
 * Needs the list as well as its id, since the frequency and the next reminder are read from it.
 * Both texts stay visible during the fade because the list is frozen by then.
 */
function CurrentReminders({ list, listId, onDone }: RemindersProps & { list: WishList }) {
  const dispatch = useAppDispatch();
  const isBusy = useAppSelector(({ ListsReducer }) => ListsReducer.isLoadingListSubscribe);
  return (
    <>
      <LabelAndValue label={strings('lists.subscriptionType')} value={list.subs_frequency} />
      <LabelAndValue label={strings('lists.nextNotification')} value={list.subs_refresh} />
      <VemoButton
        buttonText={strings('button.cancel')}
        loading={isBusy}
        onPress={() => void dispatch(apiPostWishListUnsubscribe(listId, onDone))}
      />
    </>
  );
}

/** Returns the selected list. `freeze` keeps its data, so that the content doesn't change while the modal fades out. */
function useSelectedList() {
  const { dataList, listSelected } = useAppSelector(({ ListsReducer }) => ListsReducer);
  const current = getWishListFromWishListId(dataList, listSelected);
  // The wrapper object tells "not frozen" from "frozen without a list". `undefined` means that the
  // live list is used, while `{ list: undefined }` keeps a list that was already missing. A bare
  // list in this state would fall back to the live data in the second case.
  const [last, setLast] = useState<{ list?: WishList }>();
  // `freeze` stores the list of the render that created it. An action that got it when the button
  // was pressed thus brings back the list as it was at that moment: if `subscribed` was false then
  // and has since become true in the store, the form for new reminders still stays on screen
  // during the fade.
  return { listId: listSelected, list: last ? last.list : current, freeze: () => setLast({ list: current }) };
}

/** Modal that switches reminders of a list on or off. */
export function SubscribeListLightBox() {
  // The loading state isn't used: the modal shows what the store already holds, and the request
  // only refreshes it.
  useLoadOnFocus(apiGetWishLists);
  const { opacity, close } = useLightBoxFade();
  const { list, listId, freeze } = useSelectedList();
  // Uses the same `list` as the choice of form below, so the title and the content can't disagree,
  // even when frozen. A list that isn't found counts as not subscribed and has no name.
  const title = strings(list?.subscribed ? 'lists.cancelSubscription' : 'lists.subscribe', { name: list?.name ?? '' });
  const closeWithContent = () => {
    // Without this step, a reload during the fade could swap one form for the other before the
    // customer's eyes.
    freeze();
    close();
  };
  return (
    <LightBox name={title} opacity={opacity}>
      <FloatingCloseButton inLightBox onPress={closeWithContent} />
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <VemoText
          accessibilityRole="header"
          color={TextColors.accent}
          fontWeight="700"
          numberOfLines={3}
          size="h5"
          styles={styles.title}
        >
          {title}
        </VemoText>
        {list?.subscribed ? (
          <CurrentReminders list={list} listId={listId} onDone={closeWithContent} />
        ) : (
          <NewRemindersForm listId={listId} onDone={closeWithContent} />
        )}
      </ScrollView>
    </LightBox>
  );
}

/**
 * The margin keeps the title clear of the close button that floats over the content. The padding
 * of the content already covers part of that width, so it is subtracted.
 */
const styles = StyleSheet.create({
  content: { gap: Style.PADDING, padding: Style.PADDING },
  title: { marginRight: LIGHT_BOX_CLOSE_SIZE - Style.PADDING },
});
