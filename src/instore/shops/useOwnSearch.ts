/*
 * Passes four search fields of the shop state to `useOwnChoice`, and writes the fields that it
 * hands back into the store.
 */
import { useMemo } from 'react';
import { useOwnChoice } from '@/app/router/useOwnData';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { type ShopState, setShopState } from './shop.state';

const setCriteria = createFieldsSetter<ShopState>(setShopState);

/** Restores the scene's own search criteria for shops when the customer returns from another search. */
export function useOwnSearch(): void {
  const dispatch = useAppDispatch();
  const shops = useAppSelector(({ ShopReducer }) => ShopReducer);
  const { addressOrPostalCode, idCitySelect, idIslandSelect, shopCities } = shops;
  // Stays the same object until one of the four fields changes, even if another part of the shop
  // state causes a render.
  const criteria = useMemo(
    () => ({ addressOrPostalCode, idCitySelect, idIslandSelect, shopCities }),
    [addressOrPostalCode, idCitySelect, idIslandSelect, shopCities],
  );
  useOwnChoice(criteria, (own) => dispatch(setCriteria(own)));
}
