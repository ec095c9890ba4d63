import type { ComponentProps } from 'react';
import { BottomBand } from './BottomBand';
import { NoContent } from './NoContent';

type FailureBandProps = Required<Pick<ComponentProps<typeof NoContent>, 'failure' | 'onRetry'>>;

/** Says that what a page shows couldn't be loaded anew. It stands below: nothing moves under a finger when it comes. */
export const FailureBand = ({ failure, onRetry }: FailureBandProps) =>
  failure ? (
    <BottomBand margin={0}>
      <NoContent failure={failure} isLine onRetry={onRetry} />
    </BottomBand>
  ) : null;
