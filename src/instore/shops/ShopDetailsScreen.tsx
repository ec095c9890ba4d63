/*
 * Shows the shop that was stored as shopSelect before the screen opened: its picture, name,
 * contact details, services and a small map. The shop is read once, on the first render, while the
 * image folder follows the app state. Parts with no data are left out, and without a shop the page
 * stays blank.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { ShopDetailRows } from './ShopDetailRows';
import { ShopLocationMap } from './ShopLocationMap';

/** The backend may send a single character if there is no image. */
const isImageName = (name = '') => name.length > 1;

function ServiceList({ title, text }: { title: string; text?: string }) {
  // A missing or empty text drops the title too, so that no heading stands alone.
  if (!text) return null;
  return (
    <View style={styles.services}>
      <VemoText accessibilityRole="header" fontWeight="bold">
        {title}
      </VemoText>
      <VemoText>{text}</VemoText>
    </View>
  );
}

/** Details of the selected shop. */
export function ShopDetailsScreen() {
  const { bottom } = useSafeAreaInsets();
  // useState keeps its first value, so a later change of shopSelect doesn't swap the shop on a
  // page that is already open.
  const [shop] = useState(useAppSelector(({ ShopReducer }) => ShopReducer.shopSelect));
  // Host, folder and image name are joined without separators, so any slash has to be part of
  // these values. Without a shops path, the image name follows the host directly.
  const folder = useAppSelector(
    ({ AppReducer }) => `${AppReducer.imagesBaseHost}${AppReducer.imagesPaths?.shops ?? ''}`,
  );
  // This return has to stay below the hooks, which must run in the same order on each render.
  if (!shop) return <View style={styles.page} />;
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: bottom }} style={styles.page}>
      {isImageName(shop.image) && (
        <AsyncImage
          placeholderColor={Colors.white}
          placeholderImage={localAssets.imgPlaceholder}
          source={{ uri: folder + shop.image }}
          style={styles.picture}
        />
      )}
      <View style={styles.texts}>
        <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="600" size="h4">
          {shop.name}
        </VemoText>
        <ShopDetailRows shop={shop} />
        <ServiceList text={shop.other_services} title={strings('shop.otherServices')} />
        <ServiceList text={shop.special_services} title={strings('shop.specialServices')} />
      </View>
      <ShopLocationMap shop={shop} style={styles.map} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  picture: { width: '100%', aspectRatio: 360 / 250 },
  texts: { gap: Style.PADDING_LESS3, padding: Style.PADDING },
  services: { marginTop: Style.PADDING_LESS8 },
  map: { height: 350 },
});
