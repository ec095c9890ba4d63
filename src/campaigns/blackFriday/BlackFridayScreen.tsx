import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { useAppDispatch } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { FormPage } from '@/ui/forms/FormPage';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { BlackFridayForm } from './BlackFridayForm';
import { fetchSaleOptions } from './blackFriday.actions';
import { clearDataBlackFriday } from './blackFriday.state';

const Welcome = () => (
  <View style={styles.welcome}>
    <View style={styles.hello}>
      <VemoText color={Colors.orangeBlackFriday} fontWeight="800" size="h2">
        {strings('blackFriday.hello')}
      </VemoText>
      <Glyph color={Colors.orangeBlackFriday} name="fire" size={56} />
    </View>
    <VemoText accessibilityRole="header" color={Colors.white} fontWeight="800" size="h4">
      {strings('blackFriday.title')}
    </VemoText>
    <VemoText color={Colors.white}>{strings('blackFriday.buyToys')}</VemoText>
  </View>
);

/**
 * Entrance of the seasonal sale, which has its own online store. Customers first choose the shop where they will
 * collect their orders.
 */
export function BlackFridayScreen() {
  const dispatch = useAppDispatch();
  // Runs before the first paint: the state may still contain an earlier choice.
  useLayoutEffect(() => void dispatch(clearDataBlackFriday()), [dispatch]);
  const loading = useLoad(fetchSaleOptions);
  return (
    <FormPage>
      <Welcome />
      {loading.failure ? (
        <LoadStatus {...loading} />
      ) : (
        <>
          <VemoText accessibilityRole="header" color={Colors.black} fontWeight="700" size="h5" styles={styles.question}>
            {strings('blackFriday.selectShop')}
          </VemoText>
          <BlackFridayForm />
        </>
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  welcome: {
    gap: Style.PADDING_LESS5,
    marginHorizontal: -Style.PADDING,
    paddingHorizontal: Style.PADDING,
    paddingVertical: Style.PADDING3,
    backgroundColor: Colors.black,
  },
  hello: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  question: { marginTop: Style.PADDING },
});
