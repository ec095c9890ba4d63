import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getArrayIslandByShop, getArrayPickerShops } from '@/instore/shops/shops.rules';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { chooseIsland, chooseShop, submitShop } from './postalCode.actions';
import type { PickupShop } from './postalCode.state';

type NoZoneShopChooserProps = { onSelectDeliveryZoneEnd: (shop: PickupShop) => void };

/** Lets the customer select a shop if no zone delivers to the postal code. */
export function NoZoneShopChooser({ onSelectDeliveryZoneEnd }: NoZoneShopChooserProps) {
  const postalCode = useAppSelector(({ PostalCodeReducer }) => PostalCodeReducer.postalCode);
  const hasShops = useAppSelector(({ PostalCodeReducer }) => PostalCodeReducer.shops.length > 0);
  return (
    <View style={styles.chooser}>
      <VemoText center color={Colors.primaryText}>
        {strings('postalCode.noDeliveryZoneTitle')}
      </VemoText>
      <VemoText
        accessibilityRole={postalCode ? 'header' : undefined}
        center
        color={Colors.primary}
        fontWeight="700"
        size="h3"
      >
        {postalCode}
      </VemoText>
      <VemoText center color={Colors.primaryText} styles={styles.explanation}>
        {strings(hasShops ? 'postalCode.noDeliveryZone' : 'checkout.shippingNotAvailable')}
      </VemoText>
      {hasShops && <IslandAndShopPickers onSelectDeliveryZoneEnd={onSelectDeliveryZoneEnd} />}
    </View>
  );
}

function IslandAndShopPickers({ onSelectDeliveryZoneEnd }: NoZoneShopChooserProps) {
  const dispatch = useAppDispatch();
  const { shops, idIslandSelect, shopSelected, error } = useAppSelector(({ PostalCodeReducer }) => PostalCodeReducer);
  const shopIslands = useAppSelector(({ AppReducer }) => AppReducer.shopIslands);
  const islands = useMemo(() => getArrayIslandByShop(shops, shopIslands ?? []), [shops, shopIslands]);
  const [, first, second] = islands;
  const island = idIslandSelect || (first && !second ? first.value : '');
  return (
    <>
      <TextInputLayoutPickerItem
        data={islands}
        field="idIslandSelect"
        idSelect={island}
        onChange={(_, id) => dispatch(chooseIsland(id))}
      />
      <TextInputLayoutPickerItem
        data={getArrayPickerShops(shops, island)}
        error={error}
        field="shopSelected"
        idSelect={shopSelected}
        onChange={(_, id) => dispatch(chooseShop(id))}
      />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.start')}
        onPress={() => dispatch(submitShop(onSelectDeliveryZoneEnd))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  chooser: { width: '100%' },
  explanation: { marginTop: Style.PADDING_LESS5 },
  button: { marginTop: Style.PADDING },
});
