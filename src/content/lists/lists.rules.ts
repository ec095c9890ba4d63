import { type Id, isSameId } from '@/api/parser';
import { DateHelper } from '@/ui/format/DateHelper';
import type { PickerOption } from '@/ui/forms/TextInputLayoutPickerItem';
import { strings } from '@/ui/texts';
import type { WishList, WishListItem } from './lists.state';

/** Stands for a list that doesn't exist yet, or for no list. */
export const NEW_LIST_ID = '-1';

// A single list

export type ListId = WishList['wishlist_id'];

export const getWishListFromWishListId = (lists: readonly WishList[], wishlistId: ListId): WishList | undefined =>
  lists.find(({ wishlist_id }) => isSameId(wishlist_id, wishlistId));

export const getWishListItemsCount = (list: WishList): string => String(list.items_count ?? 0);

// Several lists

/** Returns the rows of the picker that selects a list. */
export const getArrayPickerLists = (lists: readonly WishList[]): PickerOption<ListId>[] => [
  { value: NEW_LIST_ID, label: strings('title.listSelect') },
  ...lists.map((list) => ({ value: list.wishlist_id, label: `${list.name} (${getWishListItemsCount(list)})` })),
];

type ListGroup = { key: string; value: WishList[] };

/** Groups the chain's lists by category, in the order of their first appearance. */
export function getWishListsVMGrouped(lists: readonly WishList[]): ListGroup[] {
  const groups = new Map<string, WishList[]>();
  for (const list of lists) {
    const key = list.category ?? '';
    groups.set(key, [...(groups.get(key) ?? []), list]);
  }
  return [...groups].map(([key, value]) => ({ key, value }));
}

// Items of a list

export type ItemId = WishListItem['item_id'];

/** Returns the selected items after a tap on an item. */
export const toggleItem = (ticked: readonly ItemId[], itemId: ItemId): ItemId[] =>
  ticked.includes(itemId) ? ticked.filter((id) => id !== itemId) : [...ticked, itemId];

/** Returns the total quantity of a product in a list. The product can appear in several lines. */
export const getQuantityInList = (list: WishList | undefined, productId: Id): number =>
  (list?.items ?? [])
    .filter(({ product_id }) => isSameId(product_id, productId))
    .reduce((sum, { qty }) => sum + Number(qty), 0);

/** Removes an item from the list that contains it. Returns all lists. */
export const withoutItem = (lists: readonly WishList[], itemId: ItemId): WishList[] =>
  lists.map((list) => {
    const items = list.items?.filter(({ item_id }) => !isSameId(item_id, itemId));
    return items?.length === list.items?.length ? list : { ...list, items, items_count: items?.length };
  });

// Reminders

const days = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const;

/**
 * Returns the rows of the weekday picker: a placeholder, then the days from today on. Their values are ISO weekday
 * numbers.
 */
export function getArrayDay(): PickerOption<string>[] {
  const today = (DateHelper.getCurrentDatetime().day() + 6) % 7;
  const week = [...days.slice(today), ...days.slice(0, today)];
  const near = ['today', 'tomorrow'] as const;
  return [
    { value: '0', label: strings('days.selectDay') },
    ...week.map((day, index) => ({
      value: String(days.indexOf(day) + 1),
      label: strings(`days.${near[index] ?? day}`),
    })),
  ];
}
