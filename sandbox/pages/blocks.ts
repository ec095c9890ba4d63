import { freeShippingPoints } from '../configuration/loyalty';
import type { Translate } from '../configuration/texts';

/** CMS blocks: short texts. */
export const getBlocks = (translate: Translate, media: string) => ({
  'que-son-los-vemitos': translate(
    `<img src="${media}/coupons/coupon.png" alt="">
<h2>¿Qué son los Vemitos?</h2>
<p>Son los puntos de tu compra. Los productos que los dan llevan su símbolo, y los ves sumar en tu carrito.</p>
<h3>Úsalos para</h3>
<ul>
<li>el envío a casa gratis, con ${freeShippingPoints.delivery};</li>
<li>recoger gratis en tienda, con ${freeShippingPoints.pickup}, o en un punto de recogida, con ${freeShippingPoints.pickupPoint};</li>
<li>regalos y cupones al terminar tu compra.</li>
</ul>
<p>Caducan a los seis meses. Te avisamos antes.</p>`,
    `<img src="${media}/coupons/coupon.png" alt="">
<h2>What are Vemitos?</h2>
<p>They are the points of your purchase. The products that give them bear their sign, and you see them add up in your cart.</p>
<h3>Use them for</h3>
<ul>
<li>free home delivery, with ${freeShippingPoints.delivery};</li>
<li>free pickup at a shop, with ${freeShippingPoints.pickup}, or at a pickup point, with ${freeShippingPoints.pickupPoint};</li>
<li>presents and coupons at the end of your purchase.</li>
</ul>
<p>They expire after six months. We tell you before.</p>`,
  ),

  'aviso-inicio': translate(
    `<h2>¡Hola de nuevo!</h2>
<p>Esta semana, yogures 3x2 y el envío a casa gratis con ${freeShippingPoints.delivery} Vemitos.</p>`,
    `<h2>Good to see you!</h2>
<p>This week, yogurts 3 for 2, and free home delivery with ${freeShippingPoints.delivery} Vemitos.</p>`,
  ),
});
