/*
 * Holds the HTML of the anniversary campaign's pages: how to take part, the raffles, the prizes
 * and the rules. Each entry hands the Spanish and the English version to `translate`, in this
 * order, and is stored under the key by which the app requests it. `getAllPages` merges the result
 * with the other pages, and the page request then picks one key from it. The texts are fixed apart
 * from the address of the picture.
 */
import type { Translate } from '../configuration/texts';

/**
 * `media` is the base URL of the pictures, without a slash at the end, and only the first page
 * uses it. Figures such as the 30 € for a scratch card, the one in five that wins or the 15 days
 * to accept a prize are typed separately in each language, so a change has to be made in both. The
 * line breaks inside the template literals are part of the content, but HTML shows them as mere
 * spaces.
 */
export const getAnniversaryPages = (translate: Translate, media: string) => ({
  'como-participar': translate(
    `<img src="${media}/anniversary/party.png" alt="">
<h1>Cómo participar</h1>
<ol>
<li>Compra en la tienda o en la app: cada 30 € te dan un rasca.</li>
<li>Escribe su código en la app.</li>
<li>Rasca con el dedo y descubre tu premio.</li>
</ol>
<p>Cada código entra además en el sorteo de la semana.</p>`,
    `<img src="${media}/anniversary/party.png" alt="">
<h1>How to take part</h1>
<ol>
<li>Buy in the shop or in the app: every 30 € give you a scratch card.</li>
<li>Enter its code in the app.</li>
<li>Scratch with your finger and discover your prize.</li>
</ol>
<p>Every code takes part in the raffle of the week, too.</p>`,
  ),

  'sorteos-semanales': translate(
    `<h1>Sorteos semanales</h1>
<p>Cada lunes sorteamos una compra gratis al mes durante un año entre los códigos de la semana anterior.</p>
<p>Llamamos a quien gana y publicamos su nombre de pila y su isla en la app. Tiene 15 días para aceptar el premio.</p>
<h2>Y al final</h2>
<p>Todos los códigos entran en el sorteo de un viaje a otra isla para cuatro.</p>`,
    `<h1>Weekly raffles</h1>
<p>Every Monday we raffle one free purchase a month for a year among the codes of the week before.</p>
<p>We call the winner, and publish their first name and island in the app. They have 15 days to accept the prize.</p>
<h2>And at the end</h2>
<p>All codes take part in the raffle of a trip to another island for four.</p>`,
  ),

  'premios-directos': translate(
    `<h1>Premios directos</h1>
<p>Uno de cada cinco rascas lleva premio: un desayuno, una bolsa de fruta o un cupón de 5 €.</p>
<p>Recógelo en tu tienda con la app antes de 30 días. Los cupones se descuentan solos en tu próxima compra.</p>`,
    `<h1>Direct prizes</h1>
<p>One in five scratch cards holds a prize: a breakfast, a bag of fruit or a coupon of 5 €.</p>
<p>Pick it up at your shop with the app within 30 days. Coupons are taken off your next purchase by themselves.</p>`,
  ),

  'bases-aniversario': translate(
    `<h1>Bases del aniversario</h1>
<h2>Quién puede participar</h2>
<p>Los clientes registrados, mayores de 18 años, que viven en Canarias. No pueden hacerlo los empleados de CORVANE.</p>
<h2>Códigos</h2>
<p>Cada código vale una vez. Guarda el rasca hasta que recojas tu premio: podemos pedírtelo.</p>
<h2>Premios</h2>
<p>No se cambian por dinero ni se pasan a otra persona. Los que nadie recoge se donan a un banco de alimentos.</p>
<h2>Sorteos</h2>
<p>Se celebran ante notario en Las Palmas de Gran Canaria.</p>`,
    `<h1>Rules of the anniversary</h1>
<h2>Who can take part</h2>
<p>Registered customers over 18 who live in the Canary Islands. Employees of CORVANE can't.</p>
<h2>Codes</h2>
<p>Each code counts once. Keep the scratch card until you have picked up your prize: we may ask for it.</p>
<h2>Prizes</h2>
<p>They can't be changed for money or passed on. Those that nobody picks up go to a food bank.</p>
<h2>Raffles</h2>
<p>They are held before a notary in Las Palmas de Gran Canaria.</p>`,
  ),
});
