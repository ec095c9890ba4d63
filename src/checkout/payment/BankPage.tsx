import { useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { SiteView } from '@/platform/webView';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { getBankPageResult } from './bankPage.rules';

type BankPageProps = {
  url: string;
  title: string;
  /** When the customer has finished, the bank's page opens `successUrl` or `failureUrl`. */
  successUrl: string;
  failureUrl: string;
  onEnd: (isDone: boolean) => void;
  /** Must open a new page: reloading the old one could repeat a payment. */
  onRetry: () => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * Shows the bank's page for a payment or for saving a card. Calls `onEnd` once, when the page reaches one of the two
 * URLs.
 */
export function BankPage({ url, title, successUrl, failureUrl, onEnd, onRetry, style }: BankPageProps) {
  const [hasFailed, setHasFailed] = useState(false);
  const hasEnded = useRef(false);
  const handleVisit = (visited: string) => {
    const isDone = getBankPageResult(visited, { successUrl, failureUrl });
    if (isDone === undefined || hasEnded.current) return;
    hasEnded.current = true;
    onEnd(isDone);
  };
  // The URLs at which the page ends needn't exist, so errors there don't count.
  const onFailed = () => {
    if (!hasEnded.current) setHasFailed(true);
  };
  if (hasFailed) return <LoadStatus failure="networkError" onRetry={onRetry} />;
  return <SiteView onFailed={onFailed} onVisit={handleVisit} style={style} title={title} url={url} />;
}
