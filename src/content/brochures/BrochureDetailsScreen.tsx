import { useAppSelector } from '@/app/store';
import type { BrochureDetailsParams } from '../scenes';
import { HostedPage } from './HostedPage';
import { pdfViewerUrl } from './brochure.rules';

/** Shows a PDF within the app. */
export function BrochureDetailsScreen({ title, url }: BrochureDetailsParams) {
  const page = useAppSelector(({ AppReducer }) => pdfViewerUrl(AppReducer, url));
  return <HostedPage title={title} url={page} />;
}
