import { useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { HostedPage } from './HostedPage';
import { FullScreenBrochure } from './FullScreenBrochure';
import { PublitasBrochureContainer } from './PublitasBrochureContainer';

/** The list of hosted brochures, or the one that the customer has opened. */
export function PublitasBrochures() {
  const { view, title } = useAppSelector(({ BrochureReducer }) => BrochureReducer.currentPublitasBrochure);
  if (!view) return <PublitasBrochureContainer />;
  const name = title || strings('drawer.brochure');
  return (
    <FullScreenBrochure title={name}>
      <HostedPage title={name} url={view} />
    </FullScreenBrochure>
  );
}
