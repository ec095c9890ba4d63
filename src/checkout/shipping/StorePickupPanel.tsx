/*
 * Lets the customer choose an island and a shop, then a time slot and who collects the order.
 * StorePickupPanel waits for the shops in ShopReducer and then mounts ShopPicker, which narrows
 * them to those valid for this order. The choices are kept in CheckoutReducer, and the slots come
 * from its pickup quote. Mounting the picker late matters, because it deselects a shop that it
 * can't find in the list.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { isSameId } from '@/api/parser';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { chooseShop } from '@/checkout/checkout/steps.actions';
import { apiGetShop } from '@/instore/shops/shop.actions';
import { getArrayIslandByShop, getArrayPickerShopsIsland, getPickupShops } from '@/instore/shops/shops.rules';
import { Glyph } from '@/ui/assets';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { DeliveryCommentsForm } from './DeliveryCommentsForm';
import { PickupPersonForm } from './PickupPersonForm';
import { PickupPlacesLoader } from './PickupPlacesLoader';
import { ShopPickerField } from './ShopPickerField';
import { StepTitle } from './StepTitle';
import { TimeSlots } from './TimeSlots';
import { choosePickupIsland } from './shipping.actions';

const openShopMap = () => RouteManager.route(RouteManager.shopCheckout);

/**
 * Must be mounted with the shops loaded. With an empty list, the stored shop would look
 * unavailable and be reset before its data arrived.
 */
function ShopPicker() {
  const dispatch = useAppDispatch();
  const { textColor } = useStoreTheme();
  const { data } = useAppSelector(({ ShopReducer }) => ShopReducer);
  const isSale = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStore);
  // The fallback to an empty array covers a missing list of islands.
  const islands = useAppSelector(({ AppReducer }) => AppReducer.shopIslands) ?? [];
  const { idIslandSelect, shop } = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  const shops = getPickupShops(data, isSale);
  // Looks among the pickup shops, not in the full data, so a stored shop that can't take this
  // order isn't found.
  const chosen = shops.find(({ id }) => isSameId(id, shop));
  // The island of the chosen shop takes precedence over idIslandSelect. For a shop with island_id
  // 1 the picker shows island 1, whatever is stored separately. The stored island counts when no
  // shop is found, and an empty string there disables the shop field.
  const island = chosen?.island_id ?? idIslandSelect;
  // A falsy shop, such as 0, means nothing is selected and isn't unavailable. So the effect below
  // stops by itself: once it has written 0, this becomes false.
  const isUnavailable = Boolean(shop) && !chosen;
  // Dispatching belongs in an effect, since a render must not change the store. It runs again if
  // the list changes and the shop drops out of it.
  useEffect(() => {
    // Deselect the customer's usual shop if this order can't be collected there.
    if (isUnavailable) dispatch(setCheckoutState({ prop: 'shop', value: 0 }));
  }, [dispatch, isUnavailable]);
  return (
    <View style={styles.choice}>
      <TextInputLayoutPickerItem
        containerStyle={styles.first}
        data={getArrayIslandByShop(shops, islands)}
        field="idIslandSelect"
        idSelect={island}
        onChange={(_, id) => dispatch(choosePickupIsland(id))}
        selectedColor={textColor}
      />
      <ShopPickerField
        chosen={shop}
        disabled={island === ''}
        onChoose={(id) => void dispatch(chooseShop(id))}
        placeholder={strings('checkout.error.selectShop')}
        places={getArrayPickerShopsIsland(shops, island)}
      />
      <View style={styles.map}>
        <VemoButton
          buttonText={strings('checkout.seeMap')}
          buttonTextColor={textColor}
          fullWidth={false}
          iconLeft={<Glyph color={textColor} name="map" size={20} />}
          iconLeftMargin={0.5}
          onPress={openShopMap}
          type="text"
        />
      </View>
    </View>
  );
}

/** Form for an order that is collected in a shop. */
export function StorePickupPanel() {
  // May be falsy without a quote, hence the empty object below, which makes the slots undefined.
  const quote = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.pickup);
  // Unlike the lists of lockers and pickup points, an empty array counts as not loaded here, so a
  // response without shops leaves the retry on screen.
  const { data, isLoading } = useAppSelector(({ ShopReducer }) => ShopReducer);
  return (
    <>
      <StepTitle subtitle={strings('checkout.selectStore', { index: 1 })} title={strings('checkout.pickupData')} />
      <PickupPlacesLoader areLoaded={data.length > 0} isLoading={isLoading} load={apiGetShop}>
        <ShopPicker />
      </PickupPlacesLoader>
      <TimeSlots
        quote={quote}
        slots={(quote || {}).timeslots}
        title={strings('checkout.selectDeliveryTime', { index: 2 })}
      />
      <DeliveryCommentsForm />
      <PickupPersonForm />
    </>
  );
}

/**
 * The gap sets the distance between the pickers, so the first one drops its own top margin.
 */
const styles = StyleSheet.create({
  choice: { gap: Style.PADDING_LESS8 },
  first: { marginTop: 0 },
  map: { alignItems: 'flex-start' },
});
