import { anyText, flag, listOf, record, text } from '@/api/answer';
import { readLine } from '@/catalog/cart/cart.reader';
import type { WishList } from './lists.state';

const readList = record<WishList>(
  { wishlist_id: text, name: anyText },
  { category: text, items_count: text, items: listOf(readLine), subscribed: flag },
);

export const readLists = record<{ wishlists: WishList[] }>({ wishlists: listOf(readList) });
