import { useState } from 'react';
import { SiteView } from '@/platform/webView';
import { LoadStatus } from '@/ui/kit/LoadStatus';

type HostedPageProps = ({ url: string } | { html: string }) & { title: string; onVisit?: (url: string) => void };

const noop = () => undefined;

/** A brochure on another company's site. */
export function HostedPage({ onVisit = noop, ...page }: HostedPageProps) {
  const [hasFailed, setHasFailed] = useState(false);
  if (hasFailed) return <LoadStatus failure="networkError" onRetry={() => setHasFailed(false)} />;
  return <SiteView {...page} onFailed={() => setHasFailed(true)} onVisit={onVisit} />;
}
