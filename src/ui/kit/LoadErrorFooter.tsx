import type { ComponentProps } from 'react';
import { StickyFooter } from './StickyFooter';
import { LoadStatus } from './LoadStatus';

type LoadErrorFooterProps = Required<Pick<ComponentProps<typeof LoadStatus>, 'failure' | 'onRetry'>>;

/** Says that what a page shows couldn't be loaded anew. It stands below: nothing moves under a finger when it comes. */
export const LoadErrorFooter = ({ failure, onRetry }: LoadErrorFooterProps) =>
  failure ? (
    <StickyFooter margin={0}>
      <LoadStatus failure={failure} isInline onRetry={onRetry} />
    </StickyFooter>
  ) : null;
