import { useState } from 'react';
import { useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { HostedPage } from './HostedPage';
import { IslandPage, useIsland } from './IslandPage';
import { OpenBrochure } from './OpenBrochure';
import { widgetHome, widgetPage } from './brochure.rules';

/** Brochure of an island in the provider's widget. */
export function TiendeoBrochures() {
  const island = useIsland('tiendeoSalesData');
  const home = useAppSelector(({ AppReducer }) => widgetHome(AppReducer));
  const [visits, setVisits] = useState(0);
  if (!island) return <IslandPage list="tiendeoSalesData" />;
  // Reload the widget if the customer gets to the provider's home page, which has no brochure.
  const visit = (url: string) => url === home && setVisits((count) => count + 1);
  const title = strings('drawer.brochure');
  return (
    <OpenBrochure title={title}>
      <HostedPage html={widgetPage(home, island)} key={visits} onVisit={visit} title={title} />
    </OpenBrochure>
  );
}
