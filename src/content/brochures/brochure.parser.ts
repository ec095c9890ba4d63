/*
 * Describes a valid answer with hosted brochures: a parser for one brochure, applied to each entry
 * of `brochures`.
 */
import { optionalText, listOf, record, text } from '@/api/parser';
import type { PublitasBrochure, PublitasBrochuresResponse } from './brochure.state';

/**
 * `public_url` must be text because the reducer compares it with the open brochure's `view`; title
 * and cover are optional.
 */
const parseBrochure = record<PublitasBrochure>({
  public_url: text,
  title: optionalText,
  cover_url: optionalText,
});

export const parseBrochures = record<PublitasBrochuresResponse>({ brochures: listOf(parseBrochure) });
