import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { HostedPage } from './HostedPage';
import { FullScreenBrochure } from './FullScreenBrochure';
import { PublitasBrochureContainer } from './PublitasBrochureContainer';
import { getPublitasBrochuresApi } from './brochure.actions';

/** The open brochure. Refetches the list, which may not contain it any more: the app keeps it open for days. */
function HostedBrochure({ title, url }: { title: string; url: string }) {
  useLoadOnFocus(getPublitasBrochuresApi);
  return (
    <FullScreenBrochure title={title}>
      <HostedPage title={title} url={url} />
    </FullScreenBrochure>
  );
}

/** The list of hosted brochures, or the one that the customer has opened. */
export function PublitasBrochures() {
  const { view, title } = useAppSelector(({ BrochureReducer }) => BrochureReducer.currentPublitasBrochure);
  return view ? (
    <HostedBrochure title={title || strings('drawer.brochure')} url={view} />
  ) : (
    <PublitasBrochureContainer />
  );
}
