import { Image, StyleSheet, View } from 'react-native';
import { localAssets } from '@/ui/assets';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Heads a page of the anniversary from edge to edge, with good news if there are any. */
export const FeastBand = ({ title }: { title?: string }) => (
  <View style={styles.band}>
    <Image aria-hidden resizeMode="cover" source={localAssets.imgWinBackground} style={styles.rays} />
    <Image aria-hidden resizeMode="cover" source={localAssets.imgConfeti} style={styles.rays} />
    <View style={styles.medal}>
      <Image aria-hidden resizeMode="contain" source={localAssets.icScratchGreen} style={styles.picture} />
    </View>
    {title ? (
      <VemoText
        accessibilityRole="header"
        center
        color={Colors.primary}
        fontWeight="800"
        size="h4"
        styles={styles.title}
      >
        {title}
      </VemoText>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  band: {
    minHeight: 110,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Style.PADDING_LESS5,
    padding: Style.PADDING_LESS8,
    marginHorizontal: -Style.PADDING,
    overflow: 'hidden',
    backgroundColor: Colors.primary,
  },
  rays: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, width: '100%', height: '100%' },
  medal: { padding: 10, borderRadius: 50, backgroundColor: Colors.white },
  title: {
    paddingHorizontal: Style.PADDING_LESS0,
    paddingVertical: Style.PADDING_LESS3,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
  picture: { width: 52, height: 52 },
});
