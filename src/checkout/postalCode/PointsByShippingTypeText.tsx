import { useAppSelector } from '@/app/store';
import { TextReplacedBySeparator } from '@/ui/kit/TextReplacedBySeparator';
import { pointsLimits, withLimits } from './pointsText.rules';

/** From how many points on each way of delivery is free, as the backend words it. */
export function PointsByShippingTypeText() {
  const config = useAppSelector(({ AppReducer }) => AppReducer);
  return (
    <TextReplacedBySeparator
      customValuesToReplace={pointsLimits(config)}
      replaceMethod={withLimits}
      text={config.vemitosTextMessage}
    />
  );
}
