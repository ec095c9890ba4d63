import { useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { SiteView } from '@/platform/webView';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { endOf } from './bankPage.rules';

type BankPageProps = {
  url: string;
  title: string;
  /** The addresses at which it ends. */
  successUrl: string;
  failureUrl: string;
  onEnd: (isDone: boolean) => void;
  /** Nobody knows how far a lost page had come: another one takes its place. */
  onRetry: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A page on which the bank asks for a card. It ends once, at one of the app's own addresses. */
export function BankPage({ url, title, successUrl, failureUrl, onEnd, onRetry, style }: BankPageProps) {
  const [isLost, setIsLost] = useState(false);
  const hasEnded = useRef(false);
  const visit = (address: string) => {
    const isDone = endOf(address, { successUrl, failureUrl });
    if (isDone === undefined || hasEnded.current) return;
    hasEnded.current = true;
    onEnd(isDone);
  };
  // The app's own address needs no page.
  const lose = () => {
    if (!hasEnded.current) setIsLost(true);
  };
  if (isLost) return <LoadStatus failure="networkError" onRetry={onRetry} />;
  return <SiteView onFailed={lose} onVisit={visit} style={style} title={title} url={url} />;
}
