import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { PdfBrochures } from './PdfBrochures';
import { PublitasBrochures } from './PublitasBrochures';
import { TiendeoBrochures } from './TiendeoBrochures';
import { closeBrochure } from './brochure.actions';
import { type Presentation, presentationOf } from './brochure.rules';

const presentations = { publitas: PublitasBrochures, tiendeo: TiendeoBrochures, pdf: PdfBrochures };

/** Closes the open brochure when the presentation changes. */
function Brochures({ presentation }: { presentation: Presentation }) {
  const dispatch = useAppDispatch();
  useEffect(() => () => void dispatch(closeBrochure()), [dispatch]);
  const Content = presentations[presentation];
  return <Content />;
}

/** The current brochures. The configuration chooses one of three presentations. */
export function BrochureScreen() {
  const presentation = useAppSelector(({ AppReducer }) => presentationOf(AppReducer));
  return <Brochures key={presentation} presentation={presentation} />;
}
