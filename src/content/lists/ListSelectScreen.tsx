/*
 * Asks which list some products should go to: an existing one or a new one that the customer
 * names. The screen loads the lists first and then mounts `AddToListForm`, which reads the lists,
 * the typed name and its error from the store but keeps the chosen id itself. The button hands the
 * choice and the products to `addToList`, together with the callbacks that change the choice and
 * close the screen.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { isSameId } from '@/api/parser';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { FormPage } from '@/ui/forms/FormPage';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { useWasLoaded } from '@/ui/kit/useWasLoaded';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import type { ListSelectParams } from '../scenes';
import { addToList } from './addToList.actions';
import { apiGetWishLists } from './lists.actions';
import { type ListId, NEW_LIST_ID } from './lists.rules';
import type { WishList } from './lists.state';
import { useListsForm } from './useListsForm';

type ListRadioGroupProps = { lists: readonly WishList[]; choice: ListId; onChoose: (id: ListId) => void };

/**
 * The last row isn't a list. It carries `NEW_LIST_ID`, and choosing it makes the form show the
 * name field. Two lists therefore give three rows.
 */
const ListRadioGroup = ({ lists, choice, onChoose }: ListRadioGroupProps) => (
  <View accessibilityRole="radiogroup" aria-label={strings('lists.selectList')}>
    {[...lists, { wishlist_id: NEW_LIST_ID, name: strings('lists.createNewList') }].map(({ wishlist_id, name }) => (
      <CheckBoxItem
        checkedIcon="circle"
        key={wishlist_id}
        onPress={() => onChoose(wishlist_id)}
        text={name ?? ''}
        uncheckedIcon="circle-o"
        value={isSameId(wishlist_id, choice)}
      />
    ))}
  </View>
);

function AddToListForm({ itemType, lines }: ListSelectParams) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const { form, change } = useListsForm();
  // Kept here and not in the store's `listSelected`, so that a choice in this form doesn't change
  // which list the other screens show.
  const [choice, setChoice] = useState<ListId>('');
  // Without lists there is nothing to choose from, so the form hides the group and shows the name
  // field at once, whatever `choice` holds. With lists, the field waits until the row for a new
  // list is chosen.
  const hasLists = form.dataList.length > 0;
  const add = () => {
    Keyboard.dismiss();
    // The action gets `setChoice`, so that it can move the choice to another id while the form
    // stays open, and `close`, so that the form doesn't end the screen before the action is done.
    void dispatch(addToList({ choice, itemType, lines, onCreated: setChoice, onDone: close }));
  };
  return (
    <>
      <VemoText>{strings(hasLists ? 'lists.selectList' : 'lists.putNameToYourList')}</VemoText>
      {hasLists && <ListRadioGroup choice={choice} lists={form.dataList} onChoose={setChoice} />}
      {(!hasLists || isSameId(choice, NEW_LIST_ID)) && (
        <TextInputLayoutItem
          autoCapitalize="none"
          error={form.error}
          field="listName"
          onSubmitting={Keyboard.dismiss}
          onValueChange={change}
          placeholder={strings('placeholder.listName')}
          returnKey="done"
          value={form.listName}
        />
      )}
      <VemoButton buttonText={strings('button.add')} loading={form.isLoadingList} onPress={add} />
    </>
  );
}

/** Lets the customer choose or create the list to add products to. */
export function ListSelectScreen({ itemType, lines }: ScreenProps<ListSelectParams>) {
  const loading = useLoadOnFocus(apiGetWishLists);
  // Selects a boolean instead of the array, so this component only renders again for the store
  // when the first list appears or the last one goes.
  const hasLists = useAppSelector(({ ListsReducer }) => ListsReducer.dataList.length > 0);
  // Holds the form back until the lists are known. Mounted earlier, it would find no lists and ask
  // for the name of a new one, although the customer may already have some.
  const wasLoaded = useWasLoaded(loading, hasLists);
  return (
    <FormPage>
      <TitleMyAccount containerStyle={styles.title} title={strings('title.listSelect')} />
      {wasLoaded ? (
        <View style={styles.form}>
          <AddToListForm itemType={itemType} lines={lines} />
        </View>
      ) : (
        <LoadStatus {...loading} />
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  title: { width: '100%', marginTop: Style.PADDING, marginBottom: Style.PADDING_LESS5 },
  form: { gap: Style.PADDING },
});
