import { useAppSelector } from '@/app/store';
import { TextReplacedBySeparator } from '@/ui/kit/TextReplacedBySeparator';
import { getPointsLimits, replaceLimitNames } from './pointsText.rules';

/** Shows how many points make each delivery method free. The text comes from the configuration. */
export function PointsByShippingTypeText() {
  const config = useAppSelector(({ AppReducer }) => AppReducer);
  return (
    <TextReplacedBySeparator
      customValuesToReplace={getPointsLimits(config)}
      replaceMethod={replaceLimitNames}
      text={config.vemitosTextMessage}
    />
  );
}
