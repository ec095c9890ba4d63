import { Image, StyleSheet, TextInput, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { Glyph, localAssets } from '@/ui/assets';
import { IconButton } from '@/ui/kit/IconButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';

type ProductSearchBarProps = { text: string; onChangeText: (text: string) => void; onSubmit: () => void };

const scan = () => RouteManager.route(RouteManager.scan, { modalInfo: false, isProduct: true });

/** Who opens the search wants to type. */
const focus = (field: TextInput | null) => field?.focus();

export const ProductSearchBar = ({ text, onChangeText, onSubmit }: ProductSearchBarProps) => (
  <View style={styles.row}>
    <View style={styles.box}>
      <Glyph color={Ink.quiet} name="magnifier" size={18} />
      <TextInput
        aria-label={strings('title.searchOfProduct')}
        autoCorrect={false}
        enterKeyHint="search"
        onChangeText={onChangeText}
        onSubmitEditing={onSubmit}
        placeholder={strings('title.searchOfProduct')}
        placeholderTextColor={Ink.quiet}
        ref={focus}
        style={styles.field}
        value={text}
      />
      {text ? (
        <IconButton accessibilityLabel={strings('button.clearCart')} onPress={() => onChangeText('')}>
          <Glyph color={Ink.quiet} font="FontAwesome" name="times-circle" size={18} />
        </IconButton>
      ) : null}
    </View>
    <IconButton accessibilityLabel={strings('title.scan')} onPress={scan}>
      <Image resizeMode="contain" source={localAssets.icBarcode} style={styles.barcode} />
    </IconButton>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 8, paddingBottom: 4 },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    paddingLeft: 14,
    borderRadius: 22,
    backgroundColor: Colors.grayCart,
  },
  field: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingHorizontal: 10,
    fontSize: Math.max(Style.FONT_SIZE, 16),
    color: Colors.neutralBlack,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  barcode: { width: 26, height: 26, tintColor: Ink.accent },
});
