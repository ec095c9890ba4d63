import type { ComponentProps } from 'react';
import { BottomBand } from './BottomBand';
import { LoadStatus } from './LoadStatus';

type FailureBandProps = Required<Pick<ComponentProps<typeof LoadStatus>, 'failure' | 'onRetry'>>;

/** Says that what a page shows couldn't be loaded anew. It stands below: nothing moves under a finger when it comes. */
export const FailureBand = ({ failure, onRetry }: FailureBandProps) =>
  failure ? (
    <BottomBand margin={0}>
      <LoadStatus failure={failure} isLine onRetry={onRetry} />
    </BottomBand>
  ) : null;
