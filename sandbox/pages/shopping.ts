import { freeShippingPoints } from '../configuration/loyalty';
import type { Translate } from '../configuration/texts';

/** Pages about shopping and about the chain. */
export const getShoppingPages = (translate: Translate, media: string) => ({
  'condiciones-entrega': translate(
    `<h1>Condiciones de entrega</h1>
<p>Eliges el día y la hora al terminar tu compra, de 9:00 a 21:00 y hasta cuatro días después.</p>
<table>
<tr><th>Entrega</th><th>Precio</th><th>Gratis con</th></tr>
<tr><td>A casa</td><td>5,95 €</td><td>${freeShippingPoints.delivery} Vemitos</td></tr>
<tr><td>En tienda</td><td>2,95 €</td><td>${freeShippingPoints.pickup} Vemitos</td></tr>
</table>
<h2>Si no estás en casa</h2>
<p>Te llamamos. Si no podemos entregártelo, el pedido vuelve a la tienda y quedamos a otra hora.</p>
<h2>Frío y congelado</h2>
<p>Viajan en cajas isotérmicas. Guárdalos en cuanto lleguen.</p>`,
    `<h1>Delivery conditions</h1>
<p>You choose the day and the time at the end of your purchase, from 9:00 to 21:00 and up to four days ahead.</p>
<table>
<tr><th>Delivery</th><th>Price</th><th>Free with</th></tr>
<tr><td>To your home</td><td>5.95 €</td><td>${freeShippingPoints.delivery} Vemitos</td></tr>
<tr><td>At a shop</td><td>2.95 €</td><td>${freeShippingPoints.pickup} Vemitos</td></tr>
</table>
<h2>If you aren't at home</h2>
<p>We call you. If we can't hand it over, the order goes back to the shop and we agree on another time.</p>
<h2>Chilled and frozen food</h2>
<p>It travels in insulated boxes. Put it away as soon as it arrives.</p>`,
  ),

  pago: translate(
    `<h1>Pago</h1>
<p>Pagas al terminar tu compra, con cualquiera de estas formas:</p>
<ul>
<li>Tarjeta de crédito o débito, en la página segura del banco.</li>
<li>Tarjeta regalo Velmarket.</li>
<li>El saldo de tu monedero.</li>
</ul>
<p>Puedes guardar tu tarjeta para la próxima vez. La guarda el banco, no nosotros.</p>
<h2>¿Cuándo se cobra?</h2>
<p>Cuando el pedido está preparado, por lo que lleva de verdad.</p>`,
    `<h1>Payment</h1>
<p>You pay at the end of your purchase, in any of these ways:</p>
<ul>
<li>Credit or debit card, on the secure page of the bank.</li>
<li>Velmarket gift card.</li>
<li>The balance of your wallet.</li>
</ul>
<p>You can save your card for the next time. The bank keeps it, we don't.</p>
<h2>When is it charged?</h2>
<p>When the order is ready, for what is really in it.</p>`,
  ),

  devoluciones: translate(
    `<h1>Devoluciones</h1>
<p>¿Algo no está bien? Tienes 14 días para devolverlo, con el ticket o el número de pedido.</p>
<ol>
<li>Llévalo a tu tienda, o dáselo al repartidor en tu próximo pedido.</li>
<li>Lo revisamos en el momento.</li>
<li>Te devolvemos el dinero como pagaste, en cinco días como mucho.</li>
</ol>
<p>Con fruta, carne, pescado y otros frescos, dínoslo en 24 horas: nos basta una foto.</p>`,
    `<h1>Returns</h1>
<p>Is something wrong? You have 14 days to return it, with the receipt or the order number.</p>
<ol>
<li>Take it to your shop, or give it to the driver with your next order.</li>
<li>We look at it at once.</li>
<li>You get your money back the way you paid, within five days.</li>
</ol>
<p>Tell us about fruit, meat, fish and other fresh food within 24 hours: a picture is enough.</p>`,
  ),

  'tarjeta-velmarket': translate(
    `<img src="${media}/banners/card.png" alt="">
<h1>Tarjeta Velmarket</h1>
<p>Es gratis y la llevas en el móvil. Enséñala al pagar y cada compra te da Vemitos.</p>
<ul>
<li>Descuentos solo para clientes con tarjeta.</li>
<li>Tus tickets guardados en la app, sin papel.</li>
<li>Cupones que se descuentan solos.</li>
</ul>
<p>Para tenerla solo hace falta registrarse.</p>`,
    `<img src="${media}/banners/card.png" alt="">
<h1>Velmarket card</h1>
<p>It is free, and on your phone. Show it when you pay, and every purchase gives you Vemitos.</p>
<ul>
<li>Discounts only for customers with a card.</li>
<li>Your receipts kept in the app, without paper.</li>
<li>Coupons that are taken off by themselves.</li>
</ul>
<p>All you have to do is register.</p>`,
  ),

  'producto-velmarket': translate(
    `<img src="${media}/banners/shops.png" alt="">
<h1>Producto Velmarket</h1>
<p>Más de mil productos con nuestro nombre, muchos hechos en las islas: queso tierno, gofio, mojo, plátanos.</p>
<p>Los probamos antes de venderlos, con clientes de verdad. Si uno no te gusta, te devolvemos el dinero.</p>`,
    `<img src="${media}/banners/shops.png" alt="">
<h1>Velmarket products</h1>
<p>More than a thousand products with our name, many of them made on the islands: young cheese, gofio, mojo, bananas.</p>
<p>We taste them before we sell them, with real customers. If you don't like one, you get your money back.</p>`,
  ),

  'preguntas-frecuentes': translate(
    `<h1>Preguntas frecuentes</h1>
<h2>¿Llegáis a mi casa?</h2>
<p>Escribe tu código postal en la app y lo ves al momento.</p>
<h2>¿Puedo cambiar un pedido?</h2>
<p>Sí, hasta que empecemos a prepararlo. Lo encuentras en «Mis compras».</p>
<h2>¿Cuándo caducan mis Vemitos?</h2>
<p>A los seis meses de conseguirlos. Te avisamos antes.</p>
<h2>No recuerdo mi contraseña</h2>
<p>Escribe tu correo o tu móvil al identificarte y toca «He olvidado mi contraseña».</p>
<h2>¿Otra duda?</h2>
<p>Llámanos gratis al <a href="tel:900100200">900 100 200</a>, de lunes a sábado, de 9:00 a 21:00.</p>`,
    `<h1>Frequently asked questions</h1>
<h2>Do you deliver to my home?</h2>
<p>Enter your postal code in the app and you see it at once.</p>
<h2>Can I change an order?</h2>
<p>Yes, until we begin to prepare it. You find it in “My shopping”.</p>
<h2>When do my Vemitos expire?</h2>
<p>Six months after you earned them. We tell you before.</p>
<h2>I don't remember my password</h2>
<p>Enter your e-mail or your mobile when you log in, and tap “I have forgotten my password”.</p>
<h2>Another question?</h2>
<p>Call us free of charge on <a href="tel:900100200">900 100 200</a>, Monday to Saturday, 9:00 to 21:00.</p>`,
  ),
});
