/*
 * Draws one coupon as a card with its picture, balance, name, switch and conditions. The card
 * doesn't store the switch's position: it is worked out from the coupon and the switches in the
 * store, so cards of the same coupon agree. A tap dispatches switchCoupon, and a false result is
 * passed to the parent through onSwitchFailed. The conditions open in a light box, which gets its
 * texts as route parameters.
 */
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { Lock } from '@/ui/kit/icons/Lock';
import { Link } from '@/ui/kit/Link';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { VemoSwitch } from '@/ui/kit/VemoSwitch';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { switchCoupon } from './coupons.actions';
import { formatCouponDates, isCouponOn } from './coupons.rules';
import type { Coupon } from './coupons.state';

type SwitchOrLockIconProps = { coupon: Coupon; onSwitchFailed?: () => void };

/** Switch of a coupon, or a lock while the coupon can't be used yet. */
function SwitchOrLockIcon({ coupon, onSwitchFailed }: SwitchOrLockIconProps) {
  const dispatch = useAppDispatch();
  // Using the store's switches lets the position change before the list is fetched again, and lets
  // it go back if the action fails.
  const isActive = useAppSelector(({ CouponsReducer }) => isCouponOn(coupon, CouponsReducer.switches));
  // This return has to stay below the hooks, because is_active can change with a new list and
  // React needs the same hooks on each render. A coupon without is_active gets the lock too.
  if (!coupon.is_active) return <Lock height={LOCK_SIZE} width={LOCK_SIZE} />;
  const press = async (position: boolean) => {
    const isDone = await dispatch(switchCoupon(coupon, position));
    // In both coupon lists this callback is loading.onRetry. It is optional, so a card also works
    // without it.
    if (!isDone) onSwitchFailed?.();
  };
  return <VemoSwitch aria-label={coupon.name} onValueChange={(position) => void press(position)} value={isActive} />;
}

function CouponFooter({ coupon, isRedeemed }: { coupon: Coupon; isRedeemed: boolean }) {
  // The default keeps the word "undefined" out of the link's label if a coupon has no name.
  const { name = '', long_description: longDescription } = coupon;
  const dates = formatCouponDates(coupon, isRedeemed);
  // Without dates and conditions there is no footer, so its minimum height takes no room either.
  // With conditions alone, the empty dates text stays in the row and keeps the link at the right
  // edge.
  if (!dates && !longDescription) return null;
  // The visible text is the same on each card, so the link's accessible label adds the coupon's
  // name to tell the links apart.
  const conditions = strings('coupon.moreInformation');
  return (
    <View style={styles.footer}>
      <VemoText color={isRedeemed ? Colors.price : TextColors.quiet} size="smaller" styles={styles.dates}>
        {dates}
      </VemoText>
      {longDescription ? (
        <Link
          accessibilityLabel={`${conditions}, ${name}`}
          onPress={() => RouteManager.route(RouteManager.lightBoxCouponConditions, { title: name, longDescription })}
          textStyle={styles.conditions}
        >
          {conditions}
        </Link>
      ) : null}
    </View>
  );
}

/**
 * The flag isCouponDisabled stands for a redeemed coupon: it mutes the colours, leaves out the
 * switch and the lock, and reaches the footer as isRedeemed.
 */
type CouponItemCardProps = SwitchOrLockIconProps & { isCouponDisabled?: boolean };

/** Card of one coupon. Redeemed coupons have no switch. */
export function CouponItemCard({ coupon, isCouponDisabled = false, onSwitchFailed }: CouponItemCardProps) {
  const defaultImage = useAppSelector(({ AppReducer }) => AppReducer.kuplaConfig?.default_coupon_image);
  const { name, balance, realm, image_url: image } = coupon;
  const color = isCouponDisabled ? TextColors.quiet : Colors.primary;
  // This also decides whether the balance is lifted. Without a picture there is nothing to
  // overlap, and the negative margin would push the balance out of the top of the card, where it
  // is cut off.
  const hasPicture = Boolean(image || defaultImage);
  return (
    <View style={styles.card}>
      {hasPicture && (
        <AsyncImage
          placeholderColor={Colors.white}
          placeholderImage={{ uri: defaultImage }}
          source={{ uri: image }}
          style={styles.picture}
        />
      )}
      {realm ? (
        <VemoText color={Colors.white} fontWeight="700" size="small" styles={styles.realm}>
          {realm}
        </VemoText>
      ) : null}
      {balance ? (
        <VemoText
          center
          color={color}
          fontWeight="700"
          size="h5"
          styles={[styles.balance, hasPicture && styles.lifted]}
        >
          {balance}
        </VemoText>
      ) : null}
      <View style={styles.row}>
        <VemoText color={color} fontWeight="700" styles={styles.name}>
          {name}
        </VemoText>
        {!isCouponDisabled && <SwitchOrLockIcon coupon={coupon} onSwitchFailed={onSwitchFailed} />}
      </View>
      <CouponFooter coupon={coupon} isRedeemed={isCouponDisabled} />
    </View>
  );
}

const LOCK_SIZE = 1.5 * Style.UNIT;
/**
 * Serves both as the balance's minimum height and as its negative top margin, so at minimum height
 * the balance covers exactly the lowest 40 of the picture. If larger text makes it 52 high, 40
 * still lie on the picture and 12 reach below it. Change both uses together.
 */
const BALANCE_OVERLAP = 40;

/**
 * The card clips its content so that the picture and the realm label follow the rounded corners.
 * The label is positioned absolutely and takes no room from the parts below it.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 260,
    marginHorizontal: Style.PADDING,
    paddingBottom: Style.PADDING_LESS5,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Colors.grayLineSoft,
    borderRadius: 10,
    backgroundColor: Colors.white,
  },
  picture: { width: '100%', minHeight: 168, aspectRatio: 2 },
  realm: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 10,
    paddingVertical: 4,
    backgroundColor: '#4D4D4D',
  },
  balance: {
    alignSelf: 'center',
    minWidth: 100,
    minHeight: BALANCE_OVERLAP,
    paddingHorizontal: Style.PADDING_LESS8,
    paddingTop: 8,
    backgroundColor: Colors.white,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
  },
  lifted: { marginTop: -BALANCE_OVERLAP },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS8,
    marginTop: Style.PADDING_LESS8,
    paddingHorizontal: Style.PADDING_LESS8,
  },
  name: { flex: 1 },
  footer: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: Style.PADDING_LESS8,
    paddingHorizontal: Style.PADDING_LESS8,
  },
  // Keeps the dates apart from the link, which moves below them if the text is large.
  dates: { paddingVertical: 4 },
  conditions: { fontSize: Style.FONT_SIZE_SMALLER, textTransform: 'uppercase' },
});
