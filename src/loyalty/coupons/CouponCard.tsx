/*
 * Draws a coupon picture above a row that repeats the code. The card is hidden from screen
 * readers, and the view around the code also gets the props that hide it from the recorder, so
 * keep the code inside that view.
 */
import { Image, StyleSheet, View } from 'react-native';
import { localAssets } from '@/ui/assets';
import { hiddenFromRecorderProps } from '@/ui/forms/textField';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

/** Picture of a coupon with its code. */
export const CouponCard = ({ couponNumber }: { couponNumber: string }) => (
  <View aria-hidden style={styles.card}>
    <Image resizeMode="contain" source={localAssets.icCoupon} style={styles.picture} />
    <View style={styles.row}>
      <VemoText>{strings('coupon.code')}</VemoText>
      <View {...hiddenFromRecorderProps} style={styles.code}>
        <VemoText color={TextColors.quiet}>{couponNumber}</VemoText>
      </View>
    </View>
  </View>
);

/**
 * The code's box takes the width that the label leaves over. Its minimum height keeps the box from
 * collapsing while the code is still empty.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: Colors.grayInputBorder, borderRadius: 10 },
  picture: { alignSelf: 'center', width: 52, height: 52, marginVertical: 24, tintColor: Colors.primary },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING,
    padding: Style.PADDING_LESS8,
    borderTopWidth: 1,
    borderColor: Colors.grayInputBorder,
  },
  code: {
    flexGrow: 1,
    flexBasis: 0,
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: Style.PADDING_LESS5,
    borderWidth: 1,
    borderColor: Colors.grayInputBorder,
    borderRadius: 5,
  },
});
