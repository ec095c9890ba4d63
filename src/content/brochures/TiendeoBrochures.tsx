import { useState } from 'react';
import { useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { HostedPage } from './HostedPage';
import { IslandPage, useChosenIsland } from './IslandPage';
import { FullScreenBrochure } from './FullScreenBrochure';
import { getWidgetHomeUrl, createWidgetHtml } from './brochure.rules';

/** Lets the customer choose an island, then shows its brochure in the provider's widget. */
export function TiendeoBrochures() {
  const island = useChosenIsland('tiendeoSalesData');
  const home = useAppSelector(({ AppReducer }) => getWidgetHomeUrl(AppReducer));
  const [visits, setVisits] = useState(0);
  if (!island) return <IslandPage list="tiendeoSalesData" />;
  // Reload the widget if the customer gets to the provider's home page, which has no brochure.
  const visit = (url: string) => url === home && setVisits((count) => count + 1);
  const title = strings('drawer.brochure');
  return (
    <FullScreenBrochure title={title}>
      <HostedPage html={createWidgetHtml(home, island)} key={visits} onVisit={visit} title={title} />
    </FullScreenBrochure>
  );
}
