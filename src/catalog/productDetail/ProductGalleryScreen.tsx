import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { Colors } from '@/ui/theme/colors';
import { ZoomableView } from './ZoomableView';

/** One picture of a product, to be looked at closely. */
export function ProductGalleryScreen({ image }: { image: string }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <ZoomableView>
        <AsyncImage
          placeholderColor={Colors.white}
          placeholderImage={localAssets.imgPlaceholder}
          source={{ uri: image }}
          style={styles.picture}
        />
      </ZoomableView>
      <FloatingCloseButton containerStyle={{ top }} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white }, picture: { flex: 1 } });
