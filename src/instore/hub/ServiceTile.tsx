import type { ImageSourcePropType } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { Tinted } from '@/ui/assets';
import { Loading } from '@/ui/kit/Loading';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';

type ServiceTileProps = {
  image: ImageSourcePropType;
  title: string;
  enabled?: boolean;
  /** What the tap asked for is on its way. */
  isBusy?: boolean;
  onPress: () => void;
};

/** Leads to one of the shop's services; grey where the shop doesn't have it. */
export const ServiceTile = ({ image, title, enabled = false, isBusy = false, onPress }: ServiceTileProps) => (
  <Touchable
    accessibilityRole="button"
    aria-busy={isBusy}
    aria-label={title.replace('\n', ' ')}
    disabled={!enabled || isBusy}
    onPress={onPress}
    style={[styles.tile, !enabled && styles.disabled]}
  >
    <View style={!enabled && styles.faded}>
      {isBusy ? (
        <View style={styles.busy}>
          <Loading isDecoration />
        </View>
      ) : (
        <Tinted color={Colors.second} size={IMAGE_SIZE} source={image} />
      )}
    </View>
    <VemoText center color={enabled ? Colors.neutralBlack : Ink.quiet} fontWeight="700" size="small">
      {title}
    </VemoText>
  </Touchable>
);

const IMAGE_SIZE = 60;

const styles = StyleSheet.create({
  tile: {
    flex: 1,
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
