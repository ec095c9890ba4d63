/*
 * Builds the content section of the configuration: contact form, brochures for the islands, towns,
 * sharing text and wishlist frequencies. Names from the catalog and the brochures hold both
 * languages, so `textIn` reduces them to one. The contact options also serve as the list of
 * accepted values when a contact request arrives, so the form and its check share one source.
 */
import { pickTranslation } from '../catalog/articles';
import type { BilingualText } from '../catalog/shelf';
import { brochures } from '../pictures/brochures';
import { islands } from '../places';
import { markPassage, privacyPageKey, type Translate } from './texts';

/**
 * Reads both languages first and lets `translate` choose, because a `Translate` function does not
 * reveal its language.
 */
const textIn = (translate: Translate, names: BilingualText) =>
  translate(pickTranslation(names, 'es'), pickTranslation(names, 'en'));

/**
 * Changing a `value` in `incidence_options` or `reason_options` changes which contact requests are
 * accepted, and the check treats incidence '1' as the online purchase that needs a reason.
 * `sales_data` is JSON text, not an object. It maps an island's `key` to its name and the full
 * brochure list, which is the same for every island. Inside the inner `map`, `name` is the
 * brochure's and hides the island's.
 */
export const getContentConfig = (translate: Translate) => ({
  contact_legal_text: translate(
    `Usaremos tus datos para responderte. Lee la ${markPassage('política de privacidad')}.`,
    `We use your data to answer you. Read the ${markPassage('privacy policy')}.`,
  ),
  contact_legal_url: privacyPageKey,
  contact_info: {
    telephone: '900 100 200',
    schedule: translate('De lunes a sábado, de 9:00 a 21:00', 'Monday to Saturday, 9:00 to 21:00'),
    info_text1: translate(
      `¿Una duda? Mira antes las ${markPassage('preguntas frecuentes')}.`,
      `A question? Have a look at the ${markPassage('frequently asked questions')} first.`,
    ),
    info_text2: translate('¿No está ahí? Llámanos y te ayudamos.', "Isn't it there? Call us, and we help you."),
    info_link: 'preguntas-frecuentes',
    legal_text: translate(
      `Usaremos tus datos para responderte. Lee la ${markPassage('política de privacidad')}.`,
      `We use your data to answer you. Read the ${markPassage('privacy policy')}.`,
    ),
    legal_link: privacyPageKey,
    incidence_options: [
      { value: '1', label: translate('Compra online', 'Online purchase') },
      { value: '2', label: translate('Compra en tienda', 'Purchase in a shop') },
      { value: '3', label: translate('La app', 'The app') },
      { value: '4', label: translate('Otro tema', 'Something else') },
    ],
    reason_options: [
      { value: '1', label: translate('Falta un producto', 'A product is missing') },
      { value: '2', label: translate('Un producto llegó mal', 'A product arrived damaged') },
      { value: '3', label: translate('El pedido se retrasa', 'The order is late') },
    ],
  },
  employee_url: 'https://empleo.velmarket.example',
  publitas_config: { enabled: true },
  sales_path: '/brochures',
  sales_data: JSON.stringify(
    Object.fromEntries(
      islands.map(({ key, name }) => [
        key,
        {
          isla: name,
          ofertas: brochures.map(({ name, id }) => ({ name: textIn(translate, name), id: textIn(translate, id) })),
        },
      ]),
    ),
  ),
  tiendeo: { enabled: false, island_cities: islands.map(({ name, towns }) => ({ label: name, cities: towns })) },
  sharing: { news: translate('Mira lo que cuenta Velmarket:', 'Look what Velmarket says:') },
  wishlist_subscribe_frequencies: [
    { value: '7', label: translate('Cada semana', 'Every week'), position: 0 },
    { value: '15', label: translate('Cada quince días', 'Every two weeks'), position: 1 },
    { value: '30', label: translate('Cada mes', 'Every month'), position: 2 },
  ],
});
