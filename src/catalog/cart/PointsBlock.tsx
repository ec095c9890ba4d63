import { useAppSelector } from '@/app/store';
import { FreeShippingPointsAdvice } from './FreeShippingPointsAdvice';
import { VemitosRewardsAdvice } from './VemitosRewardsAdvice';

/** What the customer's points are good for. */
export function PointsBlock() {
  const config = useAppSelector(({ AppReducer }) => AppReducer);
  if (config.vemitosAccumulatedEnabled) return <VemitosRewardsAdvice />;
  const isSendingFree = config.pickupVemitosEnable || config.deliveryVemitosEnable || config.pickupPointVemitosEnable;
  return isSendingFree ? <FreeShippingPointsAdvice /> : null;
}
