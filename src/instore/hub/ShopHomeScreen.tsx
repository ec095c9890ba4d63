import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { CustomerQrCard } from '@/loyalty/qrCode/CustomerQrCard';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { fetchShopsIfEmpty } from '../shops/shop.actions';
import { CurrentShopBar } from './CurrentShopBar';
import { ServiceTiles } from './ServiceTiles';
import { useChooseNearestShop } from './useChooseNearestShop';

/** Smaller on small screens, to leave room for the services. */
const QR_CODE_SIZE = Math.max(120, Math.min(0.4 * Style.DEVICE_WIDTH, Style.DEVICE_HEIGHT - 600));

function TillQrCode() {
  const [broken, setBroken] = useState<string>();
  return (
    <CustomerQrCard
      brokenImageUrl={broken}
      caption={strings('shopHome.infoQr')}
      codeSize={QR_CODE_SIZE}
      onImageBroken={setBroken}
      style={styles.code}
    />
  );
}

/** Start page for customers in a shop: the QR code for the till, and the shop's services. */
export function ShopHomeScreen() {
  const onSearch = useChooseNearestShop();
  // The home usually loads the shops. Without them, the services would stay disabled.
  const loading = useLoadOnFocus(fetchShopsIfEmpty);
  const offlineQrId = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.offlineQrId);
  return (
    <View style={styles.screen}>
      <CurrentShopBar />
      <ScrollView contentContainerStyle={styles.content}>
        {/* A new QR code gets a new key, so that its image is loaded even if the last one was broken. */}
        <TillQrCode key={offlineQrId} />
        <ServiceTiles onSearch={onSearch} />
      </ScrollView>
      <LoadErrorFooter {...loading} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.grayHeader },
  content: { flexGrow: 1 },
  code: { flexGrow: 1, paddingVertical: 10 },
});
