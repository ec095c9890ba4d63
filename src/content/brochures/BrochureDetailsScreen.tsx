import { useAppSelector } from '@/app/store';
import type { BrochureDetailsParams } from '../scenes';
import { HostedPage } from './HostedPage';
import { getPdfViewerUrl } from './brochure.rules';

/** Shows a PDF within the app. */
export function BrochureDetailsScreen({ title, url }: BrochureDetailsParams) {
  const page = useAppSelector(({ AppReducer }) => getPdfViewerUrl(AppReducer, url));
  return <HostedPage title={title} url={page} />;
}
