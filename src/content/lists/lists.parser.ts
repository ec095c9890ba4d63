import { optionalText, flag, id, listOf, record, text } from '@/api/parser';
import { parseLine } from '@/catalog/cart/cart.parser';
import type { WishList } from './lists.state';

const parseList = record<WishList>(
  { wishlist_id: id, name: optionalText },
  {
    category: text,
    items_count: text,
    items: listOf(parseLine),
    subscribed: flag,
    subs_frequency: text,
    subs_refresh: text,
  },
);

export const parseLists = record<{ wishlists: WishList[] }>({ wishlists: listOf(parseList) });
