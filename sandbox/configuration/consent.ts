import { link, privacyPage, cookiesPage, type Say } from './texts';

export const consent = (say: Say) => ({
  preferences: {
    newsletter_text: say('Acepto recibir comunicaciones comerciales.', 'I agree to receive commercial communications.'),
    push_text: say('Quiero recibir notificaciones en el móvil.', 'I want to receive notifications on my phone.'),
    ticket_text: say('Prescindir del ticket en papel.', 'Do without the paper ticket.'),
    analysis_text: say('Acepto ofertas según mis compras.', 'I agree to offers based on my purchases.'),
    location_text: say('Acepto que usen mi ubicación en la tienda.', 'I agree to the use of my location in the shop.'),
    wifi_text: say(
      'Acepto que usen mis datos con el wifi de la tienda.',
      'I agree to the use of my data with the shop Wi-Fi.',
    ),
  },
  rgpd_info: {
    accept_politics_title: say('Política de privacidad', 'Privacy policy'),
    modal_config_title: say('Configurar mis datos', 'Configure my data'),
    modal_title: say('Tu privacidad', 'Your privacy'),
    modal_text: say(
      `Usamos identificadores para que la app funcione y para mejorarla. Tú decides cuáles: lee la ${link('política de cookies')}.`,
      `We use identifiers to run the app and to make it better. You decide which ones: read the ${link('cookies policy')}.`,
    ),
    modal_url: cookiesPage,
    functionality_title: say('Necesarios', 'Necessary'),
    functionality_text: say(
      `Sin ellos no hay carrito ni sesión. ${link('Más información')}`,
      `Without them there is no cart and no session. ${link('More information')}`,
    ),
    functionality_url: cookiesPage,
    advertising_title: say('Publicidad', 'Advertising'),
    advertising_text: say(
      `Para enseñarte ofertas que te interesen. ${link('Más información')}`,
      `To show you offers that interest you. ${link('More information')}`,
    ),
    advertising_url: cookiesPage,
    technical_title: say('Técnicos', 'Technical'),
    technical_text: say(
      `Para recordar cómo usas la app. ${link('Más información')}`,
      `To remember how you use the app. ${link('More information')}`,
    ),
    technical_url: cookiesPage,
    anon_analytical_title: say('Analíticos', 'Analytical'),
    anon_analytical_text: say(
      `Para contar visitas sin saber quién eres. ${link('Más información')}`,
      `To count visits without knowing who you are. ${link('More information')}`,
    ),
    anon_analytical_url: cookiesPage,
    analysis_title: say('Análisis de tus compras', 'Analysis of your purchases'),
    analysis_text: say(
      `Para preparar ofertas a tu medida. ${link('Más información')}`,
      `To prepare offers made for you. ${link('More information')}`,
    ),
    analysis_url: privacyPage,
    location_title: say('Tu ubicación', 'Your location'),
    location_text: say(
      `Para encontrar tu tienda más cercana. ${link('Más información')}`,
      `To find the shop nearest to you. ${link('More information')}`,
    ),
    location_url: 'politica-localizacion',
    wifi_title: say('Wifi de la tienda', 'Shop Wi-Fi'),
    wifi_text: say(
      `Para conectarte al wifi de nuestras tiendas. ${link('Más información')}`,
      `To connect you to the Wi-Fi of our shops. ${link('More information')}`,
    ),
    wifi_url: 'politica-wifi',
    beacons_title: say('Servicios en la tienda', 'Services in the shop'),
    beacons_text: say(
      `Para saber que has llegado y atenderte mejor. ${link('Más información')}`,
      `To know that you have arrived and serve you better. ${link('More information')}`,
    ),
    beacons_url: 'politica-localizacion',
    employee_title: say('Tarjeta de empleado', 'Employee card'),
    employee_text: say(
      `Los datos de tu tarjeta de empleado solo se usan para tu descuento. ${link('Más información')}`,
      `The data of your employee card are only used for your discount. ${link('More information')}`,
    ),
    employee_url: privacyPage,
    third_party_title: say('Otras empresas', 'Other companies'),
    third_party_text: say(
      `Para ofertas de las empresas que colaboran con nosotros. ${link('Más información')}`,
      `For offers of the companies that work with us. ${link('More information')}`,
    ),
    third_party_url: privacyPage,
  },
});
