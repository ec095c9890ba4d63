/*
 * Shows the search field, with a button beside it that opens the scanner. The text belongs to the
 * parent, which can therefore also fill the field with a term from the search history.
 */
import { Image, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { localAssets } from '@/ui/assets';
import { IconButton } from '@/ui/kit/IconButton';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import { SearchField } from '../search/SearchField';

type ProductSearchBarProps = { text: string; onChangeText: (text: string) => void; onSubmit: () => void };

/**
 * Needs neither props nor state, so it stays outside the component and is the same function in
 * each render.
 */
const openScanner = () => RouteManager.route(RouteManager.scan, { modalInfo: false, isProduct: true });

export const ProductSearchBar = (search: ProductSearchBarProps) => (
  <View style={styles.row}>
    <SearchField {...search} label={strings('title.searchOfProduct')} />
    <IconButton accessibilityLabel={strings('title.scan')} onPress={openScanner}>
      <Image resizeMode="contain" source={localAssets.icBarcode} style={styles.barcode} />
    </IconButton>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 8, paddingBottom: 4 },
  barcode: { width: 26, height: 26, tintColor: TextColors.accent },
});
