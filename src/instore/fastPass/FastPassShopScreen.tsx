import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import { IslandAndTownPickers } from '../shops/IslandAndTownPickers';
import { setClearFilterShop } from '../shops/shop.state';
import { useOwnSearch } from '../shops/useOwnSearch';
import { FastPassPage } from './FastPassPage';

const openShopResults = (isCurrentPosition: boolean) =>
  RouteManager.route(RouteManager.shopMapDetail, { isFastPass: true, isCurrentPosition });

/** Finds a shop near the customer or on an island, to see how crowded it is. */
export function FastPassShopScreen() {
  const dispatch = useAppDispatch();
  useEffect(() => void dispatch(setClearFilterShop()), [dispatch]);
  useOwnSearch();
  return (
    <FastPassPage>
      <VemoButton
        buttonText={strings('shop.nearYou')}
        iconLeft={<Image source={localAssets.icMyLocation} style={styles.icon} />}
        iconLeftMargin={0.5}
        onPress={() => openShopResults(true)}
        type={ButtonType.OUTLINED}
      />
      <View>
        <VemoText>{strings('fastPass.youCanAlsoSelect')}</VemoText>
        <IslandAndTownPickers />
      </View>
      <VemoButton buttonText={strings('button.search')} onPress={() => openShopResults(false)} />
    </FastPassPage>
  );
}

const styles = StyleSheet.create({
  icon: { width: 24, height: 24, tintColor: TextColors.accent },
});
