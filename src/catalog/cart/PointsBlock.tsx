import { useAppSelector } from '@/app/store';
import { FreeShippingPointsAdvice } from './FreeShippingPointsAdvice';

/** What the customer's points are good for. */
export function PointsBlock() {
  const config = useAppSelector(({ AppReducer }) => AppReducer);
  // Points that are saved up buy rewards: the place belongs to the advice about those.
  if (config.vemitosAccumulatedEnabled) return null;
  const isSendingFree = config.pickupVemitosEnable || config.deliveryVemitosEnable || config.pickupPointVemitosEnable;
  return isSendingFree ? <FreeShippingPointsAdvice /> : null;
}
