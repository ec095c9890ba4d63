/*
 * Serves the sandbox's news as a list of posts and as single posts, both built on request from one
 * fixed table of bilingual stories. Ids and dates aren't stored but derived from a story's
 * position, so the order of the table is data too. The list handler turns the table into posts in
 * the app's language. The detail handler builds the same list, looks for the id in it, and goes
 * back to the table by position for the text, which the list leaves out. Nothing is kept between
 * requests, so the dates move along with the clock.
 */
import type { NewsPost } from '@/content/news/news.state';
import { pickTranslation } from './catalog/articles';
import type { BilingualText } from './catalog/shelf';
import { operation, refused } from './operation';
import type { BannerName } from './pictures/banners';

/**
 * The handlers pass on the language that `operation` reads from the Accept-Language header, so the
 * type used there has to stay assignable to this one.
 */
type Language = 'es' | 'en';

/**
 * Labels of the topics, with Spanish before the slash and English after it. `satisfies` checks the
 * labels but keeps the literal keys, so a misspelt topic in a story fails to compile. With a plain
 * `Record<string, …>` annotation, `keyof typeof topics` would accept other strings too.
 */
const topics = {
  products: 'Productos / Products',
  planet: 'Sostenibilidad / Sustainability',
  shops: 'Tiendas / Shops',
  health: 'Vida sana / Healthy living',
  people: 'Nuestra gente / Our people',
} as const satisfies Readonly<Record<string, BilingualText>>;

/**
 * The order of the members matters: `createPosts` destructures the first three, and the detail
 * handler reads the text as member 3. The title and the text have the same type, so the compiler
 * doesn't notice if a story swaps them. The topics become the post's categories in the order given
 * here.
 */
type Story = readonly [
  topics: readonly (keyof typeof topics)[],
  picture: BannerName,
  title: BilingualText,
  text: BilingualText,
];

/** News posts, the latest first. */
const stories: readonly Story[] = [
  [
    ['products'],
    'islands',
    'La piña de El Hierro ya está en las tiendas / El Hierro pineapples are in the shops',
    'Es pequeña, muy dulce y viaja solo una noche en barco. Pídela entera o pelada en la frutería. / They are small and very sweet, and travel for just one night by ship. Ask for them whole or peeled.',
  ],
  [
    ['planet'],
    'planet',
    'Las bolsas de fruta, ahora de fécula de papa / Fruit bags are made of potato starch now',
    'Con ellas gastamos 40 toneladas de plástico menos al año. En casa sirven para la basura orgánica. / They save 40 tonnes of plastic a year. At home, use them for your food waste.',
  ],
  [
    ['shops'],
    'shop',
    'Pide turno en la charcutería desde el móvil / Take your number at the deli with your phone',
    'Coge número en la app, sigue comprando y te avisamos cuando te toque. / Take a number in the app, go on shopping, and we will tell you when it is your turn.',
  ],
  [
    ['health', 'products'],
    'breakfast',
    'Cinco desayunos que se preparan en cinco minutos / Five breakfasts that take five minutes',
    'Gofio con leche y plátano, tostada con aguacate, yogur con papaya, avena con manzana o tortilla francesa. / Gofio with milk and banana, avocado toast, yoghurt with papaya, oats with apple, or an omelette.',
  ],
  [
    ['people'],
    'thanks',
    '1.200 productores de las islas ya trabajan con nosotros / 1,200 growers of the islands now work with us',
    'De cada cuatro frutas que vendemos, tres han crecido a menos de cien kilómetros. / Three out of four pieces of fruit that we sell have grown less than a hundred kilometres away.',
  ],
  [
    ['products'],
    'cheese',
    'El semicurado al pimentón, mejor queso de cabra del año / Our cheese with paprika is the goat cheese of the year',
    'El jurado probó 212 quesos de todo el archipiélago. Pruébalo con un vino tinto joven. / The judges tasted 212 cheeses from all over the islands. Try it with a young red wine.',
  ],
  [
    ['shops', 'planet'],
    'planet',
    'Sol en el tejado de 60 tiendas / Sunlight on the roofs of 60 shops',
    'Los paneles dan la tercera parte de la luz que gastan, y la mitad en verano. / The panels give a third of the power that these shops use, and half of it in summer.',
  ],
  [
    ['health'],
    'islands',
    '¿Cuánta fruta es suficiente? / How much fruit is enough?',
    'Tres piezas al día, y mejor enteras que en zumo: así conservan la fibra. / Three pieces a day, and rather whole than as juice: that way they keep their fibre.',
  ],
  [
    ['shops'],
    'express',
    'Vemo Delivery llega a Telde y Arucas / Vemo Delivery comes to Telde and Arucas',
    'Desde el lunes, tu compra en casa en menos de dos horas. / From Monday on, your shopping is at your door within two hours.',
  ],
  [
    ['people'],
    'friends',
    '300 contratos nuevos para el verano / 300 new jobs for the summer',
    'Buscamos gente para cajas, panadería y reparto en todas las islas. / We are looking for people for our tills, bakeries and deliveries, on all islands.',
  ],
  [
    ['products', 'health'],
    'yoghurts',
    'Menos azúcar en nuestros yogures / Less sugar in our yoghurts',
    'Hemos quitado un 20 % sin añadir edulcorantes. El sabor a fresa sigue siendo de fresa. / We have taken out 20 % and added no sweeteners. The strawberry flavour still comes from strawberries.',
  ],
  [
    ['planet'],
    'thanks',
    'Lo que no se vende, se dona / What we do not sell, we give away',
    'Cada tarde, 48 comedores sociales recogen pan, fruta y platos preparados en nuestras tiendas. / Every evening, 48 soup kitchens collect bread, fruit and ready meals from our shops.',
  ],
  [
    ['products'],
    'recipes',
    'La vieja, el pescado del mes / Parrotfish is the fish of the month',
    'Guisada, a la espalda o en cazuela. En la pescadería te la limpian como quieras. / Stewed, grilled or in a casserole. At the fish counter they clean it the way you like it.',
  ],
  [
    ['shops'],
    'shop',
    'Nueva tienda en Playa Blanca / A new shop in Playa Blanca',
    'Abre todos los días de 9 a 22 h, con horno propio y aparcamiento gratis. / It is open from 9 am to 10 pm every day, with a bakery of its own and free parking.',
  ],
  [
    ['people', 'planet'],
    'planet',
    'Limpiamos 14 playas entre todos / Together we have cleaned 14 beaches',
    'Más de 900 personas recogieron tres toneladas de basura en una mañana. / More than 900 people collected three tonnes of rubbish in a single morning.',
  ],
  [
    ['products'],
    'anniversary',
    'Celebra tu cumpleaños con una tarta a tu gusto / Celebrate your birthday with a cake of your own',
    'Elige el bizcocho, el relleno y el mensaje, y recógela al día siguiente. / Choose the sponge, the filling and the message, and collect it the next day.',
  ],
  [
    ['health'],
    'breakfast',
    'Leer una etiqueta en diez segundos / How to read a label in ten seconds',
    'Mira la lista de ingredientes: van de más a menos. Si el azúcar está entre los tres primeros, es un dulce. / Look at the ingredients: they are sorted by weight. With sugar among the first three, it is a sweet.',
  ],
  [
    ['shops'],
    'shop',
    'El ticket digital cumple un año / The digital receipt is one year old',
    'Ya son siete de cada diez compras. El papel ahorrado daría dos vueltas a Gran Canaria. / Seven out of ten purchases use it. The saved paper would reach around Gran Canaria twice.',
  ],
  [
    ['products'],
    'islands',
    'Empieza la temporada del mango / The mango season begins',
    'Está en su punto cuando cede un poco y huele dulce junto al rabo. / It is ripe when it gives a little and smells sweet at the stalk.',
  ],
  [
    ['people'],
    'friends',
    'Carmen, 30 años detrás del mostrador / Carmen, 30 years behind the counter',
    'Empezó cortando jamón en Vecindario y hoy enseña a los nuevos charcuteros. / She began by slicing ham in Vecindario, and today she teaches our new deli staff.',
  ],
  [
    ['planet'],
    'planet',
    'Rellena tu botella de detergente / Refill your detergent bottle',
    'Doce tiendas tienen ya un surtidor. Cada relleno cuesta un 15 % menos. / Twelve shops have a dispenser by now. Each refill costs 15 % less.',
  ],
  [
    ['products', 'health'],
    'breakfast',
    'Pan de masa madre, recién hecho en cada tienda / Sourdough bread, baked in every shop',
    'Fermenta 24 horas, aguanta tres días y se digiere mejor. / It rises for 24 hours, keeps for three days and is easier to digest.',
  ],
  [
    ['shops'],
    'shop',
    'Una hora tranquila cada tarde / A quiet hour every afternoon',
    'De 15 a 16 h bajamos la luz y apagamos la música para quien lo necesita. / From 3 to 4 pm we dim the lights and turn off the music for those who need it.',
  ],
  [
    ['people'],
    'anniversary',
    'Gracias por otro año juntos / Thank you for another year together',
    'Fuisteis 400.000 familias. Lo celebramos con rascas en todas las tiendas. / There were 400,000 families of you. We celebrate it with scratch cards in all our shops.',
  ],
];

/**
 * Ids count down to the one above this number. With the 24 stories here, the first gets 800 + 24 -
 * 0 = 824 and the last 800 + 24 - 23 = 801.
 */
const FIRST_ID = 800;
/**
 * In milliseconds, the unit of `Date.now()`: 24 * 3,600,000 = 86,400,000.
 */
const DAY = 24 * 3_600_000;

/** Formats the date from `days` days ago as "DD/MM/YYYY". */
export const formatPublicationDate = (days: number): string =>
  new Date(Date.now() - days * DAY).toLocaleDateString('en-GB');

/**
 * Builds the posts in the order of `stories`, so that a post and its story share their index; the
 * detail handler relies on this. The first story is dated 2 days ago, the second 2 + 9 = 11 days
 * ago, and the last of the 24 stories 2 + 9 * 23 = 209 days ago. A story added at the top leaves
 * the ids of the others alone, because the length and their indexes both grow by one, but it makes
 * them 9 days older. One added at the end raises the ids of all others by one.
 */
const createPosts = (language: Language): NewsPost[] =>
  stories.map(([about, picture, title], index) => ({
    post_id: String(FIRST_ID + stories.length - index),
    title: pickTranslation(title, language),
    image: `${picture}.png`,
    published_at: formatPublicationDate(2 + 9 * index),
    categories: about.map((topic) => pickTranslation(topics[topic], language)),
  }));

/**
 * Both requests take the anonymous token only: `operation` answers a customer's token with 401
 * before the handler runs. The list has no paging and holds all stories at once.
 */
export const newsOperations = [
  operation('GET', 'blog/posts', { token: 'anonymous' }, ({ language }) => ({ posts: createPosts(language) })),

  operation('GET', 'blog/post/:postId', { token: 'anonymous' }, ({ params, language, origin }) => {
    // Ids exist only in the built posts, so finding one story takes the whole list. Keep it in a
    // variable: the lookup by `indexOf` below needs the very objects that `find` searched.
    const all = createPosts(language);
    // Compares strings, without parsing the parameter: "823" finds the second story, while "0823"
    // finds none.
    const post = all.find(({ post_id }) => post_id === params.postId);
    // Gets from the post back to its story. `indexOf` compares by identity, so it would return -1
    // for a post from another call of `createPosts`. For "823" the index is 1, and member 3 of
    // `stories[1]` is the text about the fruit bags, still in both languages.
    const text = post && stories[all.indexOf(post)]?.[3];
    // An unknown id leaves both undefined. The check of `text` also narrows its type, which
    // includes undefined because of the optional access. The status is passed explicitly, since
    // `refused` would send 400 otherwise, and `operation` passes the finished response on as it
    // is.
    if (!post || !text)
      return refused({ code: '-1', message: pickTranslation('Ya no existe. / It is gone.', language) }, 404);
    // Base of the link in the content and of `share_url`. The picture comes from `origin` instead,
    // the address under which the app reached the sandbox, so that the app can load it from there.
    const home = 'https://www.velmarket.example';
    return {
      ...post,
      content: `<h2>${post.title}</h2><img src="${origin}/media/blog/${post.image}" alt=""><p>${pickTranslation(text, language)}</p>
        <p><a href="${home}">${pickTranslation('Más en nuestra web / More on our website', language)}</a></p>`,
      share_url: `${home}/blog/${post.post_id}`,
    };
  }),
];
