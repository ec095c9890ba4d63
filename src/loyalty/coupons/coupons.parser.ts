import { flag, listOf, record, text } from '@/api/parser';
import type { Coupon } from './coupons.state';

const parseCoupon = record<Coupon>(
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

export const parseCoupons = record<{ items?: Coupon[] }>({}, { items: listOf(parseCoupon) });
