/*
 * Holds the HTML of the legal pages: the purchase conditions, the legal notice and the page about
 * the secure connection. Each is written in Spanish and English, and `translate` gets both,
 * Spanish first. The result goes into `getAllPages`, from which the page request picks a single
 * key.
 */
import { purchaseTermsPageKey, type Translate } from '../configuration/texts';

/**
 * The purchase conditions take their key from a constant in the configuration texts, so the page
 * follows when that value changes; the other two keys are literals and have to match what the app
 * requests. There is no `media` parameter, as these pages have no pictures. The phone number
 * stands four times in the last page: per language once in the `tel:` link, without spaces, and
 * once as visible text. The privacy page repeats it, so a new number has to go there as well. The
 * age limit of 18 and the other conditions are also typed once per language.
 */
export const getLegalPages = (translate: Translate) => ({
  [purchaseTermsPageKey]: translate(
    `<h1>Condiciones de compra</h1>
<h2>Tu pedido</h2>
<p>Puedes comprar si eres mayor de edad y vives en una zona a la que llegamos. El pedido está hecho cuando recibes nuestro correo de confirmación.</p>
<h2>Precios</h2>
<p>Son los de tu isla e incluyen el IGIC. Lo que se vende al peso se cobra por lo que pesa de verdad, así que el total puede variar un poco.</p>
<h2>Si falta algo</h2>
<p>Hacemos lo que nos dijiste al comprar: cambiarlo por algo parecido, llamarte antes o no cambiar nada. Lo que no llevamos no se cobra.</p>
<h2>Bebidas alcohólicas</h2>
<p>Solo las entregamos a mayores de 18 años. Podemos pedirte el documento de identidad.</p>
<h2>Cancelar</h2>
<p>Puedes cancelar el pedido sin coste hasta que empecemos a prepararlo.</p>`,
    `<h1>Purchase conditions</h1>
<h2>Your order</h2>
<p>You can buy if you are of age and live where we deliver. The order is placed when you get our confirmation by e-mail.</p>
<h2>Prices</h2>
<p>They are those of your island and include the IGIC tax. What is sold by weight is charged by what it really weighs, so the total may change a little.</p>
<h2>If something is missing</h2>
<p>We do what you told us: replace it with something similar, call you first, or replace nothing. What we don't bring isn't charged.</p>
<h2>Alcoholic drinks</h2>
<p>We only hand them to people over 18, and may ask for your identity card.</p>
<h2>Cancelling</h2>
<p>You can cancel the order free of charge until we begin to prepare it.</p>`,
  ),

  'aviso-legal-app': translate(
    `<h1>Aviso legal</h1>
<p>Esta app es de CORVANE, la empresa de los supermercados Velmarket, con sede en Las Palmas de Gran Canaria.</p>
<h2>Uso de la app</h2>
<p>Es gratuita y para uso personal. Los textos, las fotos y las marcas son nuestros o de nuestros proveedores: no los uses sin permiso.</p>
<h2>Fotos y datos de los productos</h2>
<p>Las fotos son orientativas. Si tienes una alergia, lee siempre la etiqueta del envase.</p>
<h2>Ley aplicable</h2>
<p>La española. Si hay un desacuerdo, decidirán los juzgados del lugar donde vives.</p>`,
    `<h1>Legal notice</h1>
<p>This app belongs to CORVANE, the company behind the Velmarket supermarkets, based in Las Palmas de Gran Canaria.</p>
<h2>Using the app</h2>
<p>It is free and for personal use. The texts, pictures and brands are ours or our suppliers': don't use them without permission.</p>
<h2>Pictures and product data</h2>
<p>The pictures are a guide. If you have an allergy, always read the label on the pack.</p>
<h2>Applicable law</h2>
<p>That of Spain. In a disagreement, the courts of the place where you live decide.</p>`,
  ),

  'conexion-segura': translate(
    `<h1>Conexión segura</h1>
<p>Todo lo que la app nos envía viaja cifrado: nadie puede leerlo por el camino.</p>
<p>Los datos de tu tarjeta los recibe solo el banco. Nosotros no los vemos ni los guardamos.</p>
<h2>Cuida tu contraseña</h2>
<p>Nunca te la pediremos por teléfono, por correo ni por SMS. Si alguien lo hace, no contestes y llámanos al <a href="tel:900100200">900 100 200</a>.</p>`,
    `<h1>Secure connection</h1>
<p>All that the app sends us travels encrypted: nobody can read it on the way.</p>
<p>Only the bank receives the data of your card. We neither see nor keep them.</p>
<h2>Take care of your password</h2>
<p>We will never ask for it by phone, e-mail or SMS. If somebody does, don't answer and call us on <a href="tel:900100200">900 100 200</a>.</p>`,
  ),
});
