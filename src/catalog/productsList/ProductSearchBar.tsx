import { useEffect, useRef } from 'react';
import { Image, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { Glyph, localAssets } from '@/ui/assets';
import { IconButton } from '@/ui/kit/IconButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';

type ProductSearchBarProps = { text: string; onChangeText: (text: string) => void; onSubmit: () => void };

const scan = () => RouteManager.route(RouteManager.scan, { modalInfo: false, isProduct: true });

export function ProductSearchBar({ text, onChangeText, onSubmit }: ProductSearchBarProps) {
  const field = useRef<TextInput>(null);
  const type = () => field.current?.focus();
  const clear = () => {
    onChangeText('');
    type();
  };
  // Who opens the search wants to type.
  useEffect(() => field.current?.focus(), []);
  return (
    <View style={styles.row}>
      <View style={styles.box}>
        {/* The field beside it says the same to a screen reader. */}
        <Pressable aria-hidden onPress={type} style={styles.magnifier} tabIndex={-1}>
          <Glyph color={Ink.quiet} name="magnifier" size={18} />
        </Pressable>
        <TextInput
          aria-label={strings('title.searchOfProduct')}
          autoCorrect={false}
          enterKeyHint="search"
          onChangeText={onChangeText}
          onSubmitEditing={onSubmit}
          placeholder={strings('title.searchOfProduct')}
          placeholderTextColor={Ink.quiet}
          ref={field}
          style={styles.field}
          value={text}
        />
        {text ? (
          <IconButton accessibilityLabel={strings('button.clearCart')} onPress={clear}>
            <Glyph color={Ink.quiet} font="FontAwesome" name="times-circle" size={18} />
          </IconButton>
        ) : null}
      </View>
      <IconButton accessibilityLabel={strings('title.scan')} onPress={scan}>
        <Image resizeMode="contain" source={localAssets.icBarcode} style={styles.barcode} />
      </IconButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 8, paddingBottom: 4 },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    borderRadius: 22,
    backgroundColor: Colors.grayCart,
  },
  magnifier: { alignSelf: 'stretch', justifyContent: 'center', paddingLeft: 14 },
  field: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    paddingHorizontal: 10,
    fontSize: Math.max(Style.FONT_SIZE, 16),
    color: Colors.neutralBlack,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  barcode: { width: 26, height: 26, tintColor: Ink.accent },
});
