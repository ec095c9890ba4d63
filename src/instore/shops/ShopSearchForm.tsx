/*
 * Draws the form of the shop finder, below an optional picture with a message. The form passes no
 * criteria to `onSearch`: the text goes to `ShopReducer` with each change, and the search reads it
 * from there. The search button and the keyboard's submit key both call `onSearch`, so they start
 * the same search.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { IslandAndTownPickers } from './IslandAndTownPickers';
import { setShopState } from './shop.state';

/** Form of the shop finder: island, town, and a field for a name, street or postal code. */
export function ShopSearchForm({ onSearch }: { onSearch: () => void }) {
  const dispatch = useAppDispatch();
  // Without a configuration, both values are undefined, and the form starts with the pickers. The
  // message depends on the picture: it isn't shown alone.
  const { image, message } = useAppSelector(({ AppReducer }) => AppReducer.storeSearchConfig) ?? {};
  const text = useAppSelector(({ ShopReducer }) => ShopReducer.addressOrPostalCode);
  return (
    <>
      {image ? (
        <>
          <AsyncImage
            placeholderColor={Colors.white}
            resizeMode="cover"
            source={{ uri: image }}
            style={styles.picture}
          />
          <VemoText center styles={styles.message}>
            {message}
          </VemoText>
        </>
      ) : null}
      <View style={styles.form}>
        <IslandAndTownPickers />
        <TextInputLayoutItem
          autoCapitalize="none"
          field="addressOrPostalCode"
          onSubmitting={onSearch}
          onValueChange={(prop, value) => dispatch(setShopState({ prop, value }))}
          placeholder={strings('shop.AddressOrPostalCode')}
          returnKey="done"
          value={text}
        />
        <VemoButton buttonStyle={styles.button} buttonText={strings('button.search')} onPress={onSearch} />
      </View>
    </>
  );
}

/**
 * The aspect ratio gives the picture its height before it has loaded: on a screen 400 wide, 400 /
 * 1.6 = 250. The form below therefore doesn't jump.
 */
const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 360 / 225 },
  message: { marginTop: Style.PADDING_LESS8, marginHorizontal: Style.PADDING },
  form: { paddingHorizontal: Style.PADDING, paddingBottom: Style.PADDING_LESS8 },
  button: { marginTop: Style.PADDING_LESS8 },
});
