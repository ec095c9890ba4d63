/*
 * Shows the products of one selected list, the customer's own or the chain's, and lets the
 * customer tick some for the cart. The selected id lives in the store as `listSelected`, which the
 * list rows set before they route here, while the ticks are local state. `useListsOfType` loads
 * the lists and resolves the id to a list. The screen derives its products and the valid ticks
 * from that list on each render and hands the result to `ListButtons`, so a reload that drops
 * products doesn't leave their ids in use.
 */
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useReloadOnStoreChange } from '@/account/session/useReloadOnStoreChange';
import { isSameId } from '@/api/parser';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { RouteManager } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { ButtonRow } from '@/ui/kit/ButtonRow';
import { LoadedList } from '@/ui/kit/LoadedList';
import { useBusy } from '@/ui/kit/useBusy';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { ListDetailParams } from '../scenes';
import {
  addProductsToCart,
  apiGetWishLists,
  apiGetWishListsVM,
  apiPostWishListItemsRemove,
  removeList,
} from './lists.actions';
import {
  type ItemId,
  type ListId,
  NEW_LIST_ID,
  getArrayPickerLists,
  getWishListFromWishListId,
  toggleItem,
} from './lists.rules';
import { ListType, type WishList, type WishListItem, setListState } from './lists.state';
import { ListProductRow } from './ListProductRow';
import { useOwnList } from './useOwnList';
import { openAddToLists } from './openAddToLists';

/**
 * Loads the customer's lists or the chain's, and finds the selected one. Leaves the screen when the customer has no
 * lists left.
 */
function useListsOfType(listType: ListDetailParams['listType']) {
  const { dataList, dataListVM, listSelected } = useAppSelector(({ ListsReducer }) => ListsReducer);
  useOwnList();
  const isOwn = listType === ListType.LISTS_USER;
  const lists = isOwn ? dataList : dataListVM;
  const loading = useLoadOnFocus(isOwn ? apiGetWishLists : apiGetWishListsVM);
  useReloadOnStoreChange(loading.onRetry);
  // An empty array alone may also mean that the lists haven't arrived or that the request failed,
  // so both must be ruled out before the customer is sent away.
  const hasNoListsLeft = isOwn && lists.length === 0 && !loading.isLoading && !loading.failure;
  useEffect(() => {
    // The screen can stay mounted beneath another one. The check keeps the replace from acting on
    // the screen that lies on top.
    if (hasNoListsLeft && RouteManager.currentScene() === RouteManager.listDetail) {
      // With `replace`, going back doesn't lead to this screen without lists again.
      RouteManager.route(RouteManager.lists, { type: 'replace' });
    }
  }, [hasNoListsLeft]);
  return { isOwn, lists, list: getWishListFromWishListId(lists, listSelected), listSelected, loading };
}

/**
 * `chosen` must only hold ids that are still in the list, as the buttons pass it on without
 * another check.
 */
type ListButtonsProps = ListDetailParams & { listId: ListId; chosen: readonly ItemId[] };

/** Buttons that add the selected products to the cart, and delete or copy the list. */
function ListButtons({ listType, listId, chosen }: ListButtonsProps) {
  const dispatch = useAppDispatch();
  const isBusy = useAppSelector(({ ListsReducer }) => ListsReducer.isLoadingList);
  // `isBusy` comes from the store and can't tell which button started the work, but `isBuying`
  // can. With `isBusy` true and `isBuying` false, another action is running and the add button is
  // disabled. With both true, the add button shows its own progress and only the delete button is
  // disabled.
  const [isBuying, whileBuying] = useBusy();
  return (
    <StickyFooter style={styles.footer}>
      <ButtonRow>
        <VemoButton
          buttonText={strings('button.add')}
          disabled={chosen.length === 0 || (isBusy && !isBuying)}
          loading={isBuying}
          onPress={() => void whileBuying(dispatch(addProductsToCart(listType, listId, chosen)))}
        />
        {listType === ListType.LISTS_USER ? (
          <VemoButton
            buttonColor={TextColors.error}
            buttonText={strings('button.removeList')}
            buttonTextColor={TextColors.error}
            disabled={isBusy}
            onPress={() => dispatch(removeList(listId))}
            type={ButtonType.OUTLINED}
          />
        ) : (
          <VemoButton
            buttonText={strings('button.copyToMyList')}
            onPress={() => dispatch(openAddToLists(ListType.LISTS_VM))}
            type={ButtonType.OUTLINED}
          />
        )}
      </ButtonRow>
    </StickyFooter>
  );
}

/**
 * A constant keeps the same reference between renders while no list is found, which a literal `[]`
 * inside the component wouldn't.
 */
const noItems: WishListItem[] = [];

/** Returns the text if there are no products. It is empty if no list is selected. */
function getEmptyText(list: WishList | undefined, selected: ListId): string {
  if (list) return strings('productList.error.listClear');
  // An id that matches no list counts as deleted, so the picker's row for no list has to be
  // excluded. If only list '7' exists, '8' gives the deleted text and `NEW_LIST_ID` gives none.
  return selected === '' || isSameId(selected, NEW_LIST_ID) ? '' : strings('lists.deleted');
}

/** Products of a list. The customer selects those to add to the cart. */
export function ListDetailScreen({ listType }: ScreenProps<ListDetailParams>) {
  const dispatch = useAppDispatch();
  const { isOwn, lists, list, listSelected, loading } = useListsOfType(listType);
  // Can still contain ids of products that a reload has dropped, so read `chosen` instead. With
  // the products 0, 1 and 2 and the ticks 1 and 9, `chosen` is [1].
  const [ticked, setTicked] = useState<readonly ItemId[]>([]);

  const items = list?.items ?? noItems;
  const ids = items.map(({ item_id }) => item_id);
  // Ignore products that have been removed from the list.
  const chosen = ids.filter((id) => ticked.includes(id));
  // Without the first check, an empty list would count as fully selected, since 0 equals 0. The
  // checkbox in the header uses this value both as its state and to decide whether a press clears
  // the ticks or ticks all ids.
  const isAllSelected = ids.length > 0 && chosen.length === ids.length;

  // Rows only render again if their props change.
  const toggle = useCallback((id: ItemId) => setTicked((last) => toggleItem(last, id)), []);
  // `toggle` gets the last ticks through the state updater instead of closing over them, and
  // `dispatch` is stable, so both callbacks keep their identity. An inline function in
  // `renderItem` would defeat the `memo` of `ListProductRow`, and one tick would render all
  // visible rows.
  const remove = useCallback((id: ItemId) => dispatch(apiPostWishListItemsRemove(id)), [dispatch]);

  const showList = (value: ListId) => {
    // Ticks belong to the list on display. If they stayed, an id that also occurs in the next list
    // would appear ticked there.
    setTicked([]);
    dispatch(setListState({ prop: 'listSelected', value }));
  };

  return (
    <View style={styles.page}>
      <LoadedList
        data={items}
        empty={getEmptyText(list, listSelected)}
        header={
          <View style={styles.head}>
            <TextInputLayoutPickerItem
              data={getArrayPickerLists(lists)}
              field="listSelected"
              // The list may have been deleted, on this phone or another one.
              idSelect={list?.wishlist_id ?? NEW_LIST_ID}
              label={strings('title.listSelect')}
              onChange={(_, id) => showList(id)}
            />
            {items.length > 0 && (
              <CheckBoxItem
                onPress={() => setTicked(isAllSelected ? [] : ids)}
                text={strings('lists.selectAllProducts')}
                value={isAllSelected}
              />
            )}
          </View>
        }
        keyExtractor={({ item_id }) => String(item_id)}
        loading={loading}
        renderItem={({ item }) => (
          <ListProductRow
            isTicked={chosen.includes(item.item_id)}
            item={item}
            onRemove={isOwn ? remove : undefined}
            onTick={toggle}
          />
        )}
      />
      {list && <ListButtons chosen={chosen} listId={list.wishlist_id} listType={listType} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  head: { gap: 8, paddingTop: 8, paddingHorizontal: Style.PADDING_LESS0, paddingBottom: 4 },
  footer: { borderTopWidth: 1, borderTopColor: Colors.grayHeader, backgroundColor: Colors.white },
});
