import { anyText, flag, id, listOf, record, text } from '@/api/answer';
import { readLine } from '@/catalog/cart/cart.reader';
import type { WishList } from './lists.state';

const readList = record<WishList>(
  { wishlist_id: id, name: anyText },
  {
    category: text,
    items_count: text,
    items: listOf(readLine),
    subscribed: flag,
    subs_frequency: text,
    subs_refresh: text,
  },
);

export const readLists = record<{ wishlists: WishList[] }>({ wishlists: listOf(readList) });
