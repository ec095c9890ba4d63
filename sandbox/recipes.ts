/*
 * Serves a fixed set of recipes, as a list and one by one. A recipe has no stored id: its place in
 * the array determines it, and the detail request calculates back from id to place. The detail
 * response extends the list entry with text, numbered steps and ingredients. Ingredients are
 * looked up by name in the catalog for the shopper's store and returned like cart lines, so the
 * same recipe can offer different products in different stores.
 */
import type { Recipe, RecipeProduct } from '@/content/recipes/recipes.state';
import { getLinePrice, toCartItem } from './cart/sums';
import { articles, pickTranslation, isSoldIn } from './catalog/articles';
import { type StoreAndLanguage, findItemById, getCustomOptions } from './catalog/products';
import type { BilingualText } from './catalog/shelf';
import { formatPublicationDate } from './news';
import { operation, refused } from './operation';
import type { DishName } from './pictures/posts';

/**
 * The keys are what dishes refer to, and the texts are what the app receives as categories.
 * `satisfies` checks the texts but keeps the exact keys, so a dish with an unknown kind doesn't
 * compile.
 */
const kinds = {
  canarian: 'De las islas / From the islands',
  quick: 'Rápidas / Quick',
  light: 'Ligeras / Light',
  sweet: 'Dulces / Sweet',
} as const satisfies Readonly<Record<string, BilingualText>>;

/**
 * A recipe as written here, before the language is chosen. Texts hold Spanish first and English
 * after " / ", and one of the two is picked for each response.
 */
type Dish = {
  /**
   * Also the name of the image: 'papas' becomes "papas.png".
   */
  picture: DishName;
  /**
   * A dish can have several kinds, and its categories are listed in this order.
   */
  kinds: readonly (keyof typeof kinds)[];
  title: BilingualText;
  about: BilingualText;
  /**
   * If this is missing, the response has no preparation time at all, rather than an empty one.
   */
  minutes?: number;
  people?: number;
  difficulty?: BilingualText;
  /** Ingredients by Spanish product name, with units or grams. */
  needs: readonly (readonly [name: string, amount: number])[];
  /**
   * Written without numbers, since the response numbers them by position. Inserting a step
   * therefore renumbers the later ones.
   */
  steps: readonly BilingualText[];
};

/**
 * Shared by the dishes, so that equal difficulties have exactly the same wording.
 */
const easy = 'Fácil / Easy';
const medium = 'Media / Medium';

/**
 * The order is part of the data: position 0 has id 300, position 1 has id 301, and so on.
 * Inserting or moving a dish changes the ids of those after it, and their publication dates too,
 * while appending one leaves the rest as they are. Each ingredient name has to equal the Spanish
 * part of an article name exactly, or the ingredient silently disappears from the recipe.
 */
const dishes: readonly Dish[] = [
  {
    picture: 'papas',
    kinds: ['canarian'],
    title: 'Papas arrugadas con dos mojos / Wrinkled potatoes with two mojos',
    about:
      'La tapa de siempre: papas pequeñas, mucha sal y mojo para mojar. / The classic of every bar: small potatoes, plenty of salt, and mojo to dip them in.',
    minutes: 40,
    people: 4,
    difficulty: easy,
    needs: [
      ['Papa negra de Tenerife', 1000],
      ['Sal marina de Lanzarote', 1],
      ['Mojo rojo picón', 1],
      ['Mojo verde de cilantro', 1],
    ],
    steps: [
      'Lava las papas sin pelarlas y cúbrelas de agua con un puñado de sal. / Wash the potatoes, leave the skin on, and cover them with water and a handful of salt.',
      'Cuécelas 25 minutos y tira el agua. / Boil them for 25 minutes, and pour the water away.',
      'Devuélvelas al fuego y muévelas hasta que se arruguen. / Put them back on the heat and shake them until their skin wrinkles.',
      'Sírvelas con los dos mojos. / Serve them with both mojos.',
    ],
  },
  {
    picture: 'tortilla',
    kinds: ['quick'],
    title: 'Tortilla de papas / Potato omelette',
    about: 'Jugosa por dentro y dorada por fuera. / Soft inside, golden outside.',
    minutes: 35,
    people: 4,
    difficulty: medium,
    needs: [
      ['Huevos camperos', 1],
      ['Papas para freír', 1],
      ['Aceite de oliva suave', 1],
    ],
    steps: [
      'Fríe las papas a fuego suave durante 20 minutos. / Fry the potatoes gently for 20 minutes.',
      'Bate seis huevos, añade las papas escurridas y deja reposar cinco minutos. / Beat six eggs, add the drained potatoes and let them rest for five minutes.',
      'Cuaja la tortilla tres minutos por cada lado. / Cook the omelette for three minutes on each side.',
    ],
  },
  {
    picture: 'sancocho',
    kinds: ['canarian'],
    title: 'Sancocho canario / Canarian salted fish stew',
    about: 'El plato de Viernes Santo, bueno todo el año. / Made for Good Friday, and good all year round.',
    minutes: 60,
    people: 4,
    difficulty: medium,
    needs: [
      ['Pescado salado para sancocho', 1],
      ['Papa negra de Tenerife', 800],
      ['Gofio de millo', 1],
      ['Mojo rojo picón', 1],
    ],
    steps: [
      'Desala el pescado un día entero y cambia el agua tres veces. / Soak the fish for a whole day, and change the water three times.',
      'Cuece las papas, y el pescado con ellas los últimos diez minutos. / Boil the potatoes, and the fish with them for the last ten minutes.',
      'Amasa el gofio con un poco de caldo y sirve todo con mojo. / Knead the gofio with some of the broth, and serve everything with mojo.',
    ],
  },
  {
    picture: 'macarrones',
    kinds: ['quick'],
    title: 'Macarrones con atún / Macaroni with tuna',
    about: 'La cena que siempre funciona. / The supper that always works.',
    minutes: 20,
    people: 4,
    difficulty: easy,
    needs: [
      ['Macarrones', 1],
      ['Tomate frito', 1],
      ['Atún claro en aceite de oliva', 1],
      ['Queso rallado para fundir', 1],
    ],
    steps: [
      'Cuece la pasta. / Boil the pasta.',
      'Calienta el tomate con el atún escurrido. / Heat the tomato sauce with the drained tuna.',
      'Mézclalo todo, cúbrelo de queso y gratínalo cinco minutos. / Mix everything, cover it with cheese and grill it for five minutes.',
    ],
  },
  {
    picture: 'crema',
    kinds: ['light'],
    title: 'Crema de calabaza / Pumpkin soup',
    about: 'Suave, de un color precioso, y aún mejor al día siguiente. / Smooth, bright, and even better the next day.',
    minutes: 30,
    people: 6,
    needs: [
      ['Calabaza', 1000],
      ['Zanahoria', 1],
      ['Puerros', 1],
      ['Nata para cocinar', 1],
    ],
    steps: [
      'Rehoga el puerro y añade la calabaza y la zanahoria en trozos. / Soften the leek, and add the pumpkin and the carrots in pieces.',
      'Cubre de agua, cuece 20 minutos y tritura con la nata. / Cover with water, boil for 20 minutes, and blend it with the cream.',
    ],
  },
  {
    picture: 'ensalada',
    kinds: ['quick', 'light'],
    title: 'Ensalada de brotes con queso fresco / Leaf salad with fresh cheese',
    about: 'En la mesa en diez minutos. / On the table in ten minutes.',
    minutes: 10,
    needs: [
      ['Ensalada de brotes tiernos', 2],
      ['Queso tierno de cabra', 250],
      ['Nueces peladas', 1],
      ['Miel de palma', 1],
    ],
    steps: [
      'Reparte los brotes, el queso en dados y las nueces. / Share out the leaves, the cheese in cubes and the walnuts.',
      'Aliña con aceite y un hilo de miel de palma. / Dress it with oil and a little palm honey.',
    ],
  },
  {
    picture: 'cerdo',
    kinds: ['quick'],
    title: 'Lomo adobado a la plancha / Grilled marinated pork',
    about: 'Déjalo en adobo por la noche y tendrás la comida hecha. / Marinate it at night, and lunch is nearly done.',
    difficulty: easy,
    needs: [
      ['Lomo de cerdo', 600],
      ['Pimentón dulce', 1],
      ['Ajos', 1],
      ['Orégano', 1],
    ],
    steps: [
      'Mezcla el ajo picado, el pimentón, el orégano, aceite y vinagre. / Mix chopped garlic, paprika, oregano, oil and vinegar.',
      'Cubre la carne y déjala en la nevera hasta el día siguiente. / Cover the meat with it and leave it in the fridge until the next day.',
      'Hazla a la plancha dos minutos por cada lado. / Grill it for two minutes on each side.',
    ],
  },
  {
    picture: 'batido',
    kinds: ['quick', 'sweet'],
    title: 'Batido de fresa y gofio / Strawberry and gofio shake',
    about: 'Merienda para toda la tarde. / A snack that lasts all afternoon.',
    minutes: 5,
    people: 2,
    difficulty: easy,
    needs: [
      ['Fresas', 1],
      ['Leche entera', 1],
      ['Gofio de trigo', 1],
      ['Miel de flores', 1],
    ],
    steps: [
      'Bate las fresas con medio litro de leche, dos cucharadas de gofio y una de miel. / Blend the strawberries with half a litre of milk, two spoons of gofio and one of honey.',
      'Sírvelo muy frío. / Serve it very cold.',
    ],
  },
];

/**
 * An ingredient in the format of a cart line, with the price of one unit or kilogram. The array is empty if the store
 * doesn't sell it.
 */
function toRecipeProduct([name, amount]: Dish['needs'][number], locale: StoreAndLanguage): RecipeProduct[] {
  // The separator after the name makes the match exact: 'Macarrones' finds "Macarrones / …" but
  // not an article whose Spanish name merely begins with that word. The store check is part of the
  // search, so an article of the same name that isn't sold there is passed over.
  const article = articles.find((article) => article.name.startsWith(`${name} / `) && isSoldIn(article, locale.store));
  const item = article && findItemById(article.id);
  // Covers both an article that wasn't found and one without an item. The caller flattens the
  // arrays, so an empty one leaves no gap in the list.
  if (!item) return [];
  // A cart line needs a choice for each custom option of the article, so the first value of each
  // is preselected. An option without values gets an empty text.
  const chosen = Object.fromEntries(
    getCustomOptions(item.article, locale.language).map(({ id, options }) => [
      id,
      String(options[0]?.option_value ?? ''),
    ]),
  );
  // The line exists only to be formatted and priced. It belongs to no cart, hence the empty id.
  const line = { id: '', item, amount, chosen };
  // Amounts of goods sold by weight are in grams, so 1000 means one kilogram. For 800 g of
  // potatoes, the cart item gets the amount 800, but this price is for the full kilogram.
  const one = getLinePrice({ ...line, amount: item.unit === 'KG' ? 1000 : 1 }, locale.store);
  // The spread comes first so that the two fields after it win. An undefined `item_type` removes
  // the field from the JSON, and the price is text with a decimal point: 249 cents become "2.49".
  return [{ ...toCartItem(line, locale), item_type: undefined, numeric_price: (one / 100).toFixed(2) }];
}

/**
 * Used in both directions: added to the index when recipes are listed, and subtracted when one is
 * requested. The two have to stay in step.
 */
const FIRST_ID = 300;

/**
 * Builds the fields that list and detail have in common. Publication dates are spaced evenly by
 * position: the arguments are 5, 19, 33 and so on.
 */
const createRecipes = (language: StoreAndLanguage['language']): Recipe[] =>
  dishes.map(({ picture, kinds: own, title, minutes }, index) => ({
    post_id: String(FIRST_ID + index),
    title: pickTranslation(title, language),
    image: `${picture}.png`,
    published_at: formatPublicationDate(5 + 14 * index),
    categories: own.map((kind) => pickTranslation(kinds[kind], language)),
    ...(minutes && { recipe_preparation_time: String(minutes) }),
  }));

/**
 * The list has only the short form of each recipe. The detail request builds that list again and
 * takes the entry at the same index, so both show the same title, image and date.
 */
export const recipeOperations = [
  operation('GET', 'recipes', { token: 'anonymous' }, ({ language }) => ({ posts: createRecipes(language) })),

  operation('GET', 'recipe/:postId', { token: 'anonymous' }, ({ params, ...locale }) => {
    // The other arguments include store and language, which is all that the ingredient lookup
    // needs.
    const { language } = locale;
    // "302" gives index 2, the sancocho. Text that isn't a number gives NaN, and ids outside the
    // range give an index without a dish, so all of these end in the refusal below.
    const index = Number(params.postId) - FIRST_ID;
    const dish = dishes[index];
    if (!dish) return refused({ code: '-1', message: pickTranslation('Ya no existe. / It is gone.', language) }, 404);
    return {
      ...createRecipes(language)[index],
      content: pickTranslation(dish.about, language),
      recipe_serves: dish.people,
      recipe_difficulty: dish.difficulty && pickTranslation(dish.difficulty, language),
      recipe_preparation: dish.steps.map((step, at) => `${at + 1}. ${pickTranslation(step, language)}`).join('\n\n'),
      recipe_products: dish.needs.flatMap((need) => toRecipeProduct(need, locale)),
    };
  }),
];
