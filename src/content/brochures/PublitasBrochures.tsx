import { useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { HostedPage } from './HostedPage';
import { OpenBrochure } from './OpenBrochure';
import { PublitasBrochureContainer } from './PublitasBrochureContainer';

/** The brochures that a service hosts, or the one that was opened. */
export function PublitasBrochures() {
  const { view, title } = useAppSelector(({ BrochureReducer }) => BrochureReducer.currentPublitasBrochure);
  if (!view) return <PublitasBrochureContainer />;
  const name = title || strings('drawer.brochure');
  return (
    <OpenBrochure title={name}>
      <HostedPage title={name} url={view} />
    </OpenBrochure>
  );
}
