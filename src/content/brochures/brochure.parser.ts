import { textWithFallback, listOf, record, text } from '@/api/parser';
import type { PublitasBrochure, PublitasBrochures } from './brochure.state';

const brochure = record<PublitasBrochure>({ public_url: text, title: textWithFallback, cover_url: textWithFallback });

export const parseBrochures = record<PublitasBrochures>({ brochures: listOf(brochure) });
