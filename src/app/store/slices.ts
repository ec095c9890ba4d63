/*
 * Gathers the slices of all features into one list, and derives the type of the whole state from
 * it.
 */
import { accountSlices } from '@/account/slices';
import { AppReducer } from '@/app/configuration/app.state';
import { GlobalLoaderReducer } from '@/app/loader/loader.state';
import { campaignsSlices } from '@/campaigns/slices';
import { catalogSlices } from '@/catalog/slices';
import { checkoutSlices } from '@/checkout/slices';
import { contentSlices } from '@/content/slices';
import { instoreSlices } from '@/instore/slices';
import { loyaltySlices } from '@/loyalty/slices';
import { ordersSlices } from '@/orders/slices';
import type { Slice } from './slice';

export const slices = [
  AppReducer,
  GlobalLoaderReducer,
  ...accountSlices,
  ...campaignsSlices,
  ...catalogSlices,
  ...checkoutSlices,
  ...contentSlices,
  ...instoreSlices,
  ...loyaltySlices,
  ...ordersSlices,
] as const;

type AnySlice = (typeof slices)[number];

/**
 * A slice with the key `Mine` and the state `{ n: number }` adds `Mine: { n: number }`. The keys
 * must be literal types, since a plain `string` would allow any name.
 */
export type RootState = { [Each in AnySlice as Each['key']]: Each extends Slice<string, infer State> ? State : never };
