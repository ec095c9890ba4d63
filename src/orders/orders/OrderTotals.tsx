/*
 * Lists what an order cost and how it was paid, followed by a campaign text. Subtotal, discounts
 * and shipping lead to the total, and a box of payments follows if there are any. Most amounts
 * come from the order itself; wallet data comes from `orderInfo` in the store, which is loaded
 * separately and may arrive later.
 */
import { isSameId } from '@/api/parser';
import { useAppSelector } from '@/app/store';
import { AnniversaryHelper } from '@/campaigns/anniversary/anniversary.rules';
import { getCartAnniversary, getCartAnniversaryInfo } from '@/catalog/cart/cart.rules';
import { AmountRow } from '@/ui/kit/AmountRow';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import { TotalsBox } from '../purchase/TotalsBox';
import { getOrderDiscounts, getOrderPayments } from './orderTotals.rules';
import type { Order } from './orders.state';

type OrderProps = { order: Order };

/**
 * Nothing is added up here: amounts are shown as they come, with '' where the order lacks one. The
 * index in the discount keys keeps two discounts with the same label apart.
 */
function OrderTotalsSummary({ order }: OrderProps) {
  // The store holds info for one order at a time, so it may belong to another one. With
  // `orderInfoId` '7' and `order_id` '8' the result is undefined, and no foreign wallet payments
  // show up.
  const info = useAppSelector(({ OrdersReducer: { orderInfo, orderInfoId } }) =>
    orderInfo && isSameId(orderInfoId, order.order_id) ? orderInfo : undefined,
  );
  const bagsText = useAppSelector(({ AppReducer }) => AppReducer.rewardText?.bags_reward_text);
  const anniversary = getCartAnniversary(getCartAnniversaryInfo(order));
  const payments = getOrderPayments(info);
  return (
    <>
      <TotalsBox>
        <AmountRow amount={order.subtotal ?? ''} label={strings('label.subtotal')} />
        {getOrderDiscounts({ order, info, bagsText }).map(({ label, amount, isOwn }, index) => (
          <AmountRow
            amount={amount}
            color={isOwn ? TextColors.accent : undefined}
            key={`${index} ${label}`}
            label={label}
          />
        ))}
        <AmountRow amount={order.shipping_amount ?? ''} label={strings('orders.shippingCosts')} />
      </TotalsBox>
      <TotalsBox>
        <AmountRow amount={order.grand_total ?? ''} isTotal label={strings('label.total')} />
        {anniversary ? <AmountRow amount={anniversary.value} label={anniversary.label} /> : null}
      </TotalsBox>
      {payments.length > 0 ? (
        <TotalsBox>
          <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="700">
            Formas de pago
          </VemoText>
          {payments.map(({ label, amount }) => (
            <AmountRow amount={amount} key={label} label={label} />
          ))}
        </TotalsBox>
      ) : null}
    </>
  );
}

/** Text about the anniversary campaign, while it is active. */
function AnniversaryText() {
  const campaign = useAppSelector(({ AppReducer }) => AppReducer.anniversary2020);
  const text = AnniversaryHelper.getTextEmailPromotion(campaign);
  // Needs both an active campaign and a text, so a title never appears without its body.
  if (!AnniversaryHelper.getActive(campaign) || !text) return null;
  return (
    <TotalsBox>
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="700">
        {AnniversaryHelper.getTittle(campaign)}
      </VemoText>
      <VemoText size="small">{text}</VemoText>
    </TotalsBox>
  );
}

export const OrderTotals = ({ order }: OrderProps) => (
  <>
    <OrderTotalsSummary order={order} />
    <AnniversaryText />
  </>
);
