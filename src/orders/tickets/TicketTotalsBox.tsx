/*
 * Lays out the amounts of a receipt in up to three boxes: subtotal with discount and shipping, the
 * total, and the payments. Amounts are strings and are passed on as given; nothing is added up or
 * checked here. Discount and shipping are left out when `isNonZeroAmount` rejects them.
 */
import { isNonZeroAmount } from '@/checkout/summary/discounts.rules';
import { DateHelper } from '@/ui/format/DateHelper';
import { AmountRow } from '@/ui/kit/AmountRow';
import { strings } from '@/ui/texts';
import type { TicketPayment } from '../paperTicket/paperTicket.state';
import { TotalsBox } from '../purchase/TotalsBox';

/**
 * A missing amount becomes '', but the rows for subtotal and total stay.
 */
type TicketTotalsBoxProps = {
  subTotal?: string;
  discountAmount?: string;
  shippingAmount?: string;
  grandTotal?: string;
  /**
   * An empty or missing list hides the whole box. Rows are keyed by index, so two equal payments
   * stay distinct.
   */
  paymentMethods?: readonly TicketPayment[];
};

/** Totals and payments of a purchase in a shop. */
export const TicketTotalsBox = ({
  subTotal = '',
  discountAmount = '',
  shippingAmount = '',
  grandTotal = '',
  paymentMethods = [],
}: TicketTotalsBoxProps) => (
  <>
    <TotalsBox>
      <AmountRow amount={subTotal} label={strings('label.subtotal')} />
      {isNonZeroAmount(discountAmount) && <AmountRow amount={discountAmount} label={strings('label.discount')} />}
      {isNonZeroAmount(shippingAmount) && <AmountRow amount={shippingAmount} label={strings('label.shipping')} />}
    </TotalsBox>
    <TotalsBox>
      <AmountRow amount={grandTotal} isTotal label={strings('label.total')} />
    </TotalsBox>
    {paymentMethods.length > 0 && (
      <TotalsBox>
        {paymentMethods.map(({ description = '', amount = '' }, index) => (
          <AmountRow amount={amount} key={index} label={DateHelper.stringCapitalized(description)} />
        ))}
      </TotalsBox>
    )}
  </>
);
