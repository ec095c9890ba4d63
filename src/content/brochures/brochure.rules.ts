import { optionalText, listOf, record, text } from '@/api/parser';
import type { AppState } from '@/app/configuration/app.state';
import type { Configuration } from '@/app/configuration/configuration.fields';
import { settings } from '@/platform/settings';

export type BrochureIsland = NonNullable<Configuration['salesData' | 'tiendeoSalesData']>[number] & {
  offers?: unknown;
  key?: string;
};
/** A PDF brochure. `id` is its file name without the extension. */
export type BrochureOffer = { name: string; id: string };

/** Where brochures come from: another company's site, another company's widget, or the chain's own files. */
export type BrochureSource = 'publitas' | 'tiendeo' | 'pdf';

/** Returns the source that the configuration selects. */
export function getBrochureSource({ publitasConfig, tiendeo }: Configuration): BrochureSource {
  if (publitasConfig?.enabled) return 'publitas';
  return tiendeo?.enabled ? 'tiendeo' : 'pdf';
}

/** Returns the island with the number `value`. */
export const findBrochure = (rows: readonly BrochureIsland[], value: number): BrochureIsland | undefined =>
  rows.find((row) => row.value === value);

const parseOffers = listOf(record<BrochureOffer>({ id: text, name: optionalText }));

/** Returns the PDF brochures of an island. */
export const getOffers = ({ offers }: BrochureIsland): BrochureOffer[] => parseOffers(offers) ?? [];

type FolderConfig = Pick<Configuration, 'imagesBaseHost' | 'salesPath'>;

const getBrochureFileUrl = ({ imagesBaseHost, salesPath }: FolderConfig, { key }: BrochureIsland, file: string) =>
  `${imagesBaseHost ?? ''}${salesPath ?? ''}/${key}/${file}`;

/** Returns the URL of a brochure's PDF file. */
export const getPDF = (config: FolderConfig, island: BrochureIsland, { id }: BrochureOffer): string =>
  getBrochureFileUrl(config, island, `${id}.pdf`);

/** Returns the URL of a brochure's cover. */
export const getImage = (config: FolderConfig, island: BrochureIsland, { id }: BrochureOffer): string =>
  getBrochureFileUrl(config, island, `${id}.jpg`);

const htmlEntities = new Map(
  Object.entries({
    ordf: 'ª',
    ordm: 'º',
    aacute: 'á',
    eacute: 'é',
    iacute: 'í',
    oacute: 'ó',
    uacute: 'ú',
    Aacute: 'Á',
    Eacute: 'É',
    Iacute: 'Í',
    Oacute: 'Ó',
    Uacute: 'Ú',
    iquest: '¿',
    iexcl: '¡',
    quest: '?',
    excl: '!',
  }),
);

/** Decodes some HTML entities in a brochure's title: the backend writes the titles for web pages. */
export const parseToJson = (title: string): string =>
  title.replaceAll(/&(\w+);/g, (entity, name: string) => htmlEntities.get(name) ?? entity);

/** Returns the URL of another company's service. If `setting` is empty, the sandbox simulates the service. */
const getServiceUrl = (setting: string, backend: string, path: string) =>
  setting || new URL(`/brochures/${path}/`, backend).href;

/** URL of the widget provider's home page. */
export const getWidgetHomeUrl = ({ url }: Pick<AppState, 'url'>): string =>
  getServiceUrl(settings.BROCHURE_WIDGET, url, 'widget');

/** Returns the HTML that embeds the provider's widget for an island. */
export function createWidgetHtml(home: string, { offers, label }: BrochureIsland): string {
  const city = encodeURIComponent(text(offers) ?? label);
  return `<head><meta name="viewport" content="width=device-width, initial-scale=1, user-scalable=no"></head>
<body><div id="tiendeo_container"></div>
<script src="${home}_integrations/slider.js?integration=velmarket&city=${city}"></script></body>`;
}

/** Returns the URL of an online viewer for a PDF file. */
export const getPdfViewerUrl = ({ url }: Pick<AppState, 'url'>, file: string): string =>
  `${getServiceUrl(settings.DOCUMENT_VIEWER, url, 'viewer')}viewerng/viewer?embedded=true&url=${encodeURIComponent(file)}`;
