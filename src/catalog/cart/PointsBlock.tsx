import { useAppSelector } from '@/app/store';
import { FreeShippingPointsAdvice } from './FreeShippingPointsAdvice';
import { VemitosRewardsAdvice } from './VemitosRewardsAdvice';

/** Advice about loyalty points: rewards or free delivery, depending on the configuration. */
export function PointsBlock() {
  const config = useAppSelector(({ AppReducer }) => AppReducer);
  if (config.vemitosAccumulatedEnabled) return <VemitosRewardsAdvice />;
  const hasFreeDelivery = config.pickupVemitosEnable || config.deliveryVemitosEnable || config.pickupPointVemitosEnable;
  return hasFreeDelivery ? <FreeShippingPointsAdvice /> : null;
}
