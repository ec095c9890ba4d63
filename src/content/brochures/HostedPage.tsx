import { useState } from 'react';
import { SiteView } from '@/platform/webView';
import { LoadStatus } from '@/ui/kit/LoadStatus';

type HostedPageProps = ({ url: string } | { html: string }) & { title: string; onVisit?: (url: string) => void };

const nothing = () => undefined;

/** A brochure on another company's site. */
export function HostedPage({ onVisit = nothing, ...page }: HostedPageProps) {
  const [isLost, setIsLost] = useState(false);
  if (isLost) return <LoadStatus failure="networkError" onRetry={() => setIsLost(false)} />;
  return <SiteView {...page} onFailed={() => setIsLost(true)} onVisit={onVisit} />;
}
