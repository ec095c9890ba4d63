import { useAppSelector } from '@/app/store';
import { TextReplacedBySeparator } from '@/ui/kit/TextReplacedBySeparator';
import { getFreeShippingPoints, insertFreeShippingPoints } from './pointsText.rules';

/** Shows the configured text about how many points make a delivery method free. */
export function PointsByShippingTypeText() {
  const config = useAppSelector(({ AppReducer }) => AppReducer);
  return (
    <TextReplacedBySeparator
      customValuesToReplace={getFreeShippingPoints(config)}
      replaceMethod={insertFreeShippingPoints}
      text={config.vemitosTextMessage}
    />
  );
}
