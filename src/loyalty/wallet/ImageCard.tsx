import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Colors } from '@/ui/theme/colors';

type ImageCardProps = {
  /** Code of the card type. `onPress` receives it. */
  cardType?: string;
  name: string;
  imageUrl: string;
  /** Called after a tap. Without this function, the image isn't a button. */
  onPress?: (cardType: string) => void;
  style?: StyleProp<ViewStyle>;
};

/** Image of a card type, or the type's name if the image can't be loaded. */
export function ImageCard({ cardType = '', name, imageUrl, onPress, style }: ImageCardProps) {
  const [isBroken, setIsBroken] = useState(imageUrl === '');
  const picture = (
    <>
      <AsyncImage
        callBackError={() => setIsBroken(true)}
        onLoaded={() => setIsBroken(false)}
        placeholderColor={Colors.white}
        placeholderImage={localAssets.imgWalletCard}
        resizeMode="stretch"
        source={{ uri: imageUrl }}
        style={styles.picture}
      />
      {isBroken && (
        <VemoText center color={Colors.white} fontWeight="600" size="h5">
          {name}
        </VemoText>
      )}
    </>
  );
  const sharedProps = { 'aria-label': name, style: [styles.card, style] };
  if (!onPress) {
    return (
      <View accessible accessibilityRole="image" {...sharedProps}>
        {picture}
      </View>
    );
  }
  return (
    <Touchable accessibilityRole="button" onPress={() => onPress(cardType)} {...sharedProps}>
      {picture}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { justifyContent: 'center', borderRadius: 10, overflow: 'hidden' },
  picture: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 },
});
