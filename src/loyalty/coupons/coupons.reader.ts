import { flag, listOf, record, text } from '@/api/answer';
import type { Coupon } from './coupons.state';

const readCoupon = record<Coupon>(
  { coupon_code: text },
  {
    name: text,
    long_description: text,
    image_url: text,
    balance: text,
    start_date: text,
    end_date: text,
    last_use_date: text,
    realm: text,
    manual_selection: flag,
    is_active: flag,
    is_magento_coupon: flag,
  },
);

export const readCoupons = record<{ items?: Coupon[] }>({}, { items: listOf(readCoupon) });
