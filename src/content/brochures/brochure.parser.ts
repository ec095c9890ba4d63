import { anyText, listOf, record, text } from '@/api/parser';
import type { PublitasBrochure, PublitasBrochures } from './brochure.state';

const brochure = record<PublitasBrochure>({ public_url: text, title: anyText, cover_url: anyText });

export const parseBrochures = record<PublitasBrochures>({ brochures: listOf(brochure) });
