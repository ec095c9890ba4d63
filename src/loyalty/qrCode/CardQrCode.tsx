import { useState } from 'react';
import { type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { useFittingSize } from '@/ui/kit/useFittingSize';
import { Colors } from '@/ui/theme/colors';

/** Height of a navigation bar and a tab bar in landscape orientation, in points. */
const BARS_HEIGHT = 2 * TOUCH_SIZE;

type CardQrCodeProps = { source?: ImageSourcePropType; style: StyleProp<ViewStyle> };

/** Image of a QR code. Offers a retry if it can't be loaded. */
export function CardQrCode({ source, style }: CardQrCodeProps) {
  const maxHeight = useFittingSize(Infinity, BARS_HEIGHT);
  const [isBroken, setIsBroken] = useState(false);
  if (isBroken) {
    return <LoadStatus failure="refused" onRetry={() => setIsBroken(false)} image={localAssets.imgPlaceholder} />;
  }
  return (
    <View accessibilityRole="image" accessible aria-label="QR" style={[style, { maxHeight }]}>
      <AsyncImage
        callBackError={() => setIsBroken(true)}
        placeholderColor={Colors.white}
        placeholderImage={localAssets.imgPlaceholder}
        source={source}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}
