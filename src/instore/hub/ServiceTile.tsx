/*
 * Draws a button with an image above a title, whose look and behaviour follow from its props
 * alone. Without `enabled` it turns grey and faded; with `isBusy` it keeps its colours and swaps
 * the image for a spinner. Either state blocks presses.
 */
import type { ImageSourcePropType } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { TintedImage } from '@/ui/assets';
import { Loading } from '@/ui/kit/Loading';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type ServiceTileProps = {
  image: ImageSourcePropType;
  title: string;
  /**
   * Left out or undefined counts as false, so a tile stays grey until its caller knows that the
   * service is available.
   */
  enabled?: boolean;
  /** True while a spinner replaces the image, and taps do nothing. */
  isBusy?: boolean;
  onPress: () => void;
};

/**
 * A sixth of the screen's height, kept between 120 and 150: a height of 600 gives 120 rather than
 * 100, 780 gives 130, and 1200 gives 150 rather than 200.
 */
const TILE_HEIGHT = Math.max(120, Math.min(150, Style.DEVICE_HEIGHT / 6));

/** Button for a service that customers use in a shop. Grey if the service isn't available. */
export function ServiceTile({ image, title, enabled = false, isBusy = false, onPress }: ServiceTileProps) {
  // Three tiles per row, or two with a large font size.
  const flexBasis = useIsLargeText() ? '40%' : '30%';
  return (
    <Touchable
      accessibilityRole="button"
      aria-busy={isBusy}
      aria-label={title.replace('\n', ' ')}
      disabled={!enabled || isBusy}
      onPress={onPress}
      style={[styles.tile, { flexBasis }, !enabled && styles.disabled]}
    >
      <View style={!enabled && styles.faded}>
        {isBusy ? (
          <View style={styles.busy}>
            <Loading isDecoration />
          </View>
        ) : (
          <TintedImage color={Colors.second} size={IMAGE_SIZE} source={image} />
        )}
      </View>
      <VemoText center color={enabled ? Colors.neutralBlack : TextColors.quiet} fontWeight="700" size="small">
        {title}
      </VemoText>
    </Touchable>
  );
}

/**
 * Also the size of the spinner's box, so the title doesn't move when a tile becomes busy.
 */
const IMAGE_SIZE = 60;

/**
 * `flexGrow` stretches the tiles over what `flexBasis` leaves free: three at 30% fill 90% of a
 * row, and a fourth wraps.
 */
const styles = StyleSheet.create({
  tile: {
    minHeight: TILE_HEIGHT,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    padding: 6,
    borderRadius: 10,
    backgroundColor: Colors.white,
  },
  disabled: { backgroundColor: Colors.grayLineSoft },
  faded: { opacity: 0.6 },
  busy: { width: IMAGE_SIZE, height: IMAGE_SIZE },
});
