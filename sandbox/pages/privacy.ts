/*
 * Holds the HTML of the pages on personal data: the privacy policy, the cookies, the location and
 * the Wi-Fi in the shops. Each page is a pair of complete texts, from which `translate` makes the
 * one for the current request. `getAllPages` spreads this result first, so a page with the same
 * key in a later module would replace the one from here. Nothing is computed in the texts, so any
 * change to a fact is an edit by hand in both languages.
 */
import { cookiesPageKey, privacyPageKey, type Translate } from '../configuration/texts';

/**
 * The first two keys come from constants in the configuration texts and the others are literals.
 * All four must differ, or the later entry replaces the earlier one. The mail address and the
 * phone number stand twice per language, as the target of a link and as its visible text. Keep the
 * rows of the cookie table and their durations equal in both languages. The policy and the
 * location page both say that the location is used only with permission, so they have to change
 * together. The storage periods, such as six years for invoices, are plain text that no code here
 * enforces.
 */
export const getPrivacyPages = (translate: Translate) => ({
  [privacyPageKey]: translate(
    `<h1>Política de privacidad</h1>
<p>Aquí te contamos qué datos tuyos usamos, para qué y cómo puedes decidir sobre ellos.</p>
<h2>Quién los trata</h2>
<p>CORVANE, la empresa de los supermercados Velmarket. Escríbenos a <a href="mailto:privacidad@velmarket.example">privacidad@velmarket.example</a> o llámanos al <a href="tel:900100200">900 100 200</a>.</p>
<h2>Qué datos usamos</h2>
<ul>
<li>Los que nos das al registrarte: nombre, correo, móvil y direcciones.</li>
<li>Tus pedidos, tus tickets y los Vemitos que has conseguido.</li>
<li>Tu ubicación, solo si nos das permiso.</li>
</ul>
<h2>Para qué</h2>
<p>Para preparar y entregar tus pedidos, atenderte y cumplir con la ley. Solo si lo aceptas, también para enviarte ofertas y prepararlas según tus compras.</p>
<h2>Cuánto tiempo</h2>
<p>Mientras tengas cuenta. Después guardamos las facturas seis años, porque la ley lo exige, y borramos lo demás.</p>
<h2>A quién se los damos</h2>
<p>A quien te lleva el pedido y al banco que cobra el pago, y solo lo que necesitan. No vendemos tus datos.</p>
<h2>Tus derechos</h2>
<p>Puedes verlos, corregirlos, llevártelos o borrarlos cuando quieras, desde «Más» en la app o escribiéndonos. Si no estás de acuerdo con nuestra respuesta, puedes reclamar ante la Agencia Española de Protección de Datos.</p>`,
    `<h1>Privacy policy</h1>
<p>Here we tell you which of your data we use, what for, and how you can decide about them.</p>
<h2>Who handles them</h2>
<p>CORVANE, the company behind the Velmarket supermarkets. Write to <a href="mailto:privacidad@velmarket.example">privacidad@velmarket.example</a> or call us on <a href="tel:900100200">900 100 200</a>.</p>
<h2>Which data we use</h2>
<ul>
<li>What you give us when you register: name, e-mail, mobile and addresses.</li>
<li>Your orders, your receipts and the Vemitos that you have earned.</li>
<li>Your location, only if you allow it.</li>
</ul>
<h2>What for</h2>
<p>To prepare and deliver your orders, to help you and to comply with the law. Only if you agree, also to send you offers and to base them on your purchases.</p>
<h2>For how long</h2>
<p>As long as you have an account. Then we keep the invoices for six years, as the law demands, and delete the rest.</p>
<h2>Who gets them</h2>
<p>Whoever brings your order and the bank that takes the payment, and only what they need. We don't sell your data.</p>
<h2>Your rights</h2>
<p>You can see, correct, take or delete them whenever you like, under “More” in the app or by writing to us. If you disagree with our answer, you can complain to the Spanish Data Protection Agency.</p>`,
  ),

  [cookiesPageKey]: translate(
    `<h1>Política de cookies</h1>
<p>La app guarda en tu móvil pequeños identificadores. Hacen lo mismo que las cookies en una página web.</p>
<table>
<tr><th>Tipo</th><th>Para qué sirve</th><th>Dura</th></tr>
<tr><td>Necesarios</td><td>Tu sesión y tu carrito</td><td>Hasta que sales</td></tr>
<tr><td>Técnicos</td><td>Recordar cómo usas la app</td><td>1 año</td></tr>
<tr><td>Analíticos</td><td>Contar visitas sin saber quién eres</td><td>13 meses</td></tr>
<tr><td>Publicidad</td><td>Enseñarte ofertas que te interesen</td><td>6 meses</td></tr>
</table>
<h2>Tú decides</h2>
<p>Los necesarios están siempre activos: sin ellos no hay carrito. Los demás los eliges tú y puedes cambiar de idea cuando quieras.</p>`,
    `<h1>Cookies policy</h1>
<p>The app keeps small identifiers on your phone. They do what cookies do on a web page.</p>
<table>
<tr><th>Kind</th><th>What it is for</th><th>Lasts</th></tr>
<tr><td>Necessary</td><td>Your session and your cart</td><td>Until you log out</td></tr>
<tr><td>Technical</td><td>Remembering how you use the app</td><td>1 year</td></tr>
<tr><td>Analytical</td><td>Counting visits without knowing who you are</td><td>13 months</td></tr>
<tr><td>Advertising</td><td>Showing you offers that interest you</td><td>6 months</td></tr>
</table>
<h2>You decide</h2>
<p>The necessary ones are always on: without them there is no cart. You choose the others, and can change your mind at any time.</p>`,
  ),

  'politica-localizacion': translate(
    `<h1>Tu ubicación</h1>
<p>Si nos das permiso, usamos la ubicación de tu móvil para:</p>
<ul>
<li>enseñarte la tienda más cercana;</li>
<li>saber que has llegado y atenderte antes.</li>
</ul>
<p>No guardamos por dónde vas. Puedes quitar el permiso cuando quieras en los ajustes de tu móvil: la app sigue funcionando, y buscas tu tienda por el nombre.</p>`,
    `<h1>Your location</h1>
<p>If you allow it, we use the location of your phone to:</p>
<ul>
<li>show you the nearest shop;</li>
<li>know that you have arrived, and serve you sooner.</li>
</ul>
<p>We don't keep where you go. You can take the permission back at any time in the settings of your phone: the app goes on working, and you look for your shop by its name.</p>`,
  ),

  'politica-wifi': translate(
    `<h1>Wifi de la tienda</h1>
<p>La red «Velmarket Clientes» es gratis en todas nuestras tiendas.</p>
<h2>Qué guardamos</h2>
<p>La hora a la que te conectas y el identificador de tu móvil, durante un año, porque la ley lo exige. No miramos qué páginas visitas.</p>
<h2>Úsala con cuidado</h2>
<p>Es una red abierta: mejor no hagas en ella operaciones con tu banco. Desconectamos los móviles que molestan a los demás.</p>`,
    `<h1>Shop Wi-Fi</h1>
<p>The network “Velmarket Clientes” is free in all our shops.</p>
<h2>What we keep</h2>
<p>The time at which you connect and the identifier of your phone, for a year, as the law demands. We don't look at the pages that you visit.</p>
<h2>Use it with care</h2>
<p>It is an open network: better don't do your banking in it. We disconnect phones that disturb the others.</p>`,
  ),
});
