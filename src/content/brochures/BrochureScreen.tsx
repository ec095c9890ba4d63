import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { PdfBrochures } from './PdfBrochures';
import { PublitasBrochures } from './PublitasBrochures';
import { TiendeoBrochures } from './TiendeoBrochures';
import { closeBrochure } from './brochure.actions';
import { type BrochureSource, getBrochureSource } from './brochure.rules';

const componentBySource = { publitas: PublitasBrochures, tiendeo: TiendeoBrochures, pdf: PdfBrochures };

/** Shows the brochures of one source. Closes the open brochure when the source changes or the screen closes. */
function Brochures({ source }: { source: BrochureSource }) {
  const dispatch = useAppDispatch();
  useEffect(() => () => void dispatch(closeBrochure()), [dispatch]);
  const Content = componentBySource[source];
  return <Content />;
}

/** The current brochures, from one of three sources. The configuration selects the source. */
export function BrochureScreen() {
  const source = useAppSelector(({ AppReducer }) => getBrochureSource(AppReducer));
  return <Brochures key={source} source={source} />;
}
