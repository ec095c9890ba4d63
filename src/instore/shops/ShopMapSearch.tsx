/*
 * Connects the search text to the shop state and leaves the search itself to the parent. Each
 * change of the text goes into the store and comes back as the value of the field. The keyboard's
 * done key and the search button both call onSearch, which takes no text, so the store is where a
 * search has to find it.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { IconButton } from '@/ui/kit/IconButton';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { setShopState } from './shop.state';

/** Search field above the map: finds shops by name, street or postal code. */
export function ShopMapSearch({ onSearch }: { onSearch: () => void }) {
  const dispatch = useAppDispatch();
  // The field prop below has to name this same key, because the prop that comes back with a new
  // value goes to setShopState unchanged.
  const text = useAppSelector(({ ShopReducer }) => ShopReducer.addressOrPostalCode);
  return (
    <View style={styles.bar}>
      <TextInputSimple
        autoCapitalize="none"
        containerStyle={styles.field}
        field="addressOrPostalCode"
        onSubmitting={onSearch}
        onValueChange={(prop, value) => dispatch(setShopState({ prop, value }))}
        placeholder={strings('shop.shopOrPostalCode')}
        returnKey="done"
        borderColor={Colors.grayLine}
        style={styles.input}
        value={text}
      />
      <IconButton accessibilityLabel={strings('button.search')} onPress={onSearch} type="fullfilled">
        <Glyph color={Colors.white} name="search" size={24} />
      </IconButton>
    </View>
  );
}

/**
 * The input is as high as a touch target and has no bottom margin, which keeps it level with the
 * button.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: Style.PADDING_LESS5, padding: Style.PADDING_LESS5 },
  field: { flex: 1 },
  input: { height: TOUCH_SIZE, marginBottom: 0, paddingHorizontal: Style.PADDING_LESS8 },
});
