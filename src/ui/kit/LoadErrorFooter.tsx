import type { ComponentProps } from 'react';
import { StickyFooter } from './StickyFooter';
import { LoadStatus } from './LoadStatus';

type LoadErrorFooterProps = Required<Pick<ComponentProps<typeof LoadStatus>, 'failure' | 'onRetry'>>;

/**
 * Error message and retry button for a page that already shows content. Appears below the content, which keeps its
 * place.
 */
export const LoadErrorFooter = ({ failure, onRetry }: LoadErrorFooterProps) =>
  failure ? (
    <StickyFooter paddingHorizontal={0}>
      <LoadStatus failure={failure} isInline onRetry={onRetry} />
    </StickyFooter>
  ) : null;
