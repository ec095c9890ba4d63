/*
 * Builds the texts with which the app asks for consent. `preferences` holds the sentences a
 * customer agrees to, and `rgpd_info` holds the privacy dialog, with a title, an explanation and a
 * page key for each purpose. The translator picks the language, and `markPassage` wraps the words
 * that belong to the page. The page keys do not depend on the language, so both versions of a text
 * lead to the same page. Nothing here records what the customer chose.
 */
import { markPassage, privacyPageKey, cookiesPageKey, type Translate } from './texts';

export const getConsentConfig = (translate: Translate) => ({
  preferences: {
    newsletter_text: translate(
      'Acepto recibir comunicaciones comerciales.',
      'I agree to receive commercial communications.',
    ),
    push_text: translate('Quiero recibir notificaciones en el móvil.', 'I want to receive notifications on my phone.'),
    ticket_text: translate('Prescindir del ticket en papel.', 'Do without the paper ticket.'),
    analysis_text: translate('Acepto ofertas según mis compras.', 'I agree to offers based on my purchases.'),
    location_text: translate(
      'Acepto que usen mi ubicación en la tienda.',
      'I agree to the use of my location in the shop.',
    ),
    wifi_text: translate(
      'Acepto que usen mis datos con el wifi de la tienda.',
      'I agree to the use of my data with the shop Wi-Fi.',
    ),
  },
  rgpd_info: {
    accept_politics_title: translate('Política de privacidad', 'Privacy policy'),
    modal_config_title: translate('Configurar mis datos', 'Configure my data'),
    modal_title: translate('Tu privacidad', 'Your privacy'),
    modal_text: translate(
      `Usamos identificadores para que la app funcione y para mejorarla. Tú decides cuáles: lee la ${markPassage('política de cookies')}.`,
      `We use identifiers to run the app and to make it better. You decide which ones: read the ${markPassage('cookies policy')}.`,
    ),
    modal_url: cookiesPageKey,
    functionality_title: translate('Necesarios', 'Necessary'),
    functionality_text: translate(
      `Sin ellos no hay carrito ni sesión. ${markPassage('Más información')}`,
      `Without them there is no cart and no session. ${markPassage('More information')}`,
    ),
    functionality_url: cookiesPageKey,
    advertising_title: translate('Publicidad', 'Advertising'),
    advertising_text: translate(
      `Para enseñarte ofertas que te interesen. ${markPassage('Más información')}`,
      `To show you offers that interest you. ${markPassage('More information')}`,
    ),
    advertising_url: cookiesPageKey,
    technical_title: translate('Técnicos', 'Technical'),
    technical_text: translate(
      `Para recordar cómo usas la app. ${markPassage('Más información')}`,
      `To remember how you use the app. ${markPassage('More information')}`,
    ),
    technical_url: cookiesPageKey,
    anon_analytical_title: translate('Analíticos', 'Analytical'),
    anon_analytical_text: translate(
      `Para contar visitas sin saber quién eres. ${markPassage('Más información')}`,
      `To count visits without knowing who you are. ${markPassage('More information')}`,
    ),
    anon_analytical_url: cookiesPageKey,
    analysis_title: translate('Análisis de tus compras', 'Analysis of your purchases'),
    analysis_text: translate(
      `Para preparar ofertas a tu medida. ${markPassage('Más información')}`,
      `To prepare offers made for you. ${markPassage('More information')}`,
    ),
    analysis_url: privacyPageKey,
    location_title: translate('Tu ubicación', 'Your location'),
    location_text: translate(
      `Para encontrar tu tienda más cercana. ${markPassage('Más información')}`,
      `To find the shop nearest to you. ${markPassage('More information')}`,
    ),
    location_url: 'politica-localizacion',
    wifi_title: translate('Wifi de la tienda', 'Shop Wi-Fi'),
    wifi_text: translate(
      `Para conectarte al wifi de nuestras tiendas. ${markPassage('Más información')}`,
      `To connect you to the Wi-Fi of our shops. ${markPassage('More information')}`,
    ),
    wifi_url: 'politica-wifi',
    beacons_title: translate('Servicios en la tienda', 'Services in the shop'),
    beacons_text: translate(
      `Para saber que has llegado y atenderte mejor. ${markPassage('Más información')}`,
      `To know that you have arrived and serve you better. ${markPassage('More information')}`,
    ),
    beacons_url: 'politica-localizacion',
    employee_title: translate('Tarjeta de empleado', 'Employee card'),
    employee_text: translate(
      `Los datos de tu tarjeta de empleado solo se usan para tu descuento. ${markPassage('Más información')}`,
      `The data of your employee card are only used for your discount. ${markPassage('More information')}`,
    ),
    employee_url: privacyPageKey,
    third_party_title: translate('Otras empresas', 'Other companies'),
    third_party_text: translate(
      `Para ofertas de las empresas que colaboran con nosotros. ${markPassage('Más información')}`,
      `For offers of the companies that work with us. ${markPassage('More information')}`,
    ),
    third_party_url: privacyPageKey,
  },
});
