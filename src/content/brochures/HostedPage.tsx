import { useState } from 'react';
import { SiteView } from '@/platform/webView';
import { LoadStatus } from '@/ui/kit/LoadStatus';

type HostedPageProps = ({ url: string } | { html: string }) & { title: string; onVisit?: (url: string) => void };

const noop = () => undefined;

/** Shows a web page with a brochure, or a retry button after an error. */
export function HostedPage({ onVisit = noop, ...page }: HostedPageProps) {
  const [hasFailed, setHasFailed] = useState(false);
  if (hasFailed) return <LoadStatus failure="networkError" onRetry={() => setHasFailed(false)} />;
  return <SiteView {...page} onFailed={() => setHasFailed(true)} onVisit={onVisit} />;
}
