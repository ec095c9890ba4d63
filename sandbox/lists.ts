/*
 * Keeps the customers' shopping lists and answers the requests to read, fill, share and delete
 * them, to set reminders and to put their items into the cart. It also offers ready-made lists by
 * the chain, which are built for each request and never stored. Customers' lists live in one map
 * by customer id, whose arrays are replaced and not changed in place. Their lines have the form of
 * cart lines, so the cart's functions can merge quantities and take lines over. Requests that
 * break the contract throw a `ContractError`, while refusals meant for the customer are returned
 * with a message.
 */
import type { WishList } from '@/content/lists/lists.state';
import { addLinesToCart } from './cart/addLinesToCart';
import { type LineRequest, CartError, withExistingAmount, toLineRequest, withNewLine } from './cart/lines';
import { type Line, toCartItem } from './cart/sums';
import { articles, isSoldIn } from './catalog/articles';
import { type StoreAndLanguage, findItemById, getMinimumQuantity } from './catalog/products';
import { sendMessage } from './codes';
import { type Translate, translator } from './configuration/texts';
import { ContractError, list, oneOf, record, text } from './contract';
import { type Customer, customers } from './customers';
import { timeInDays } from './days';
import { operation, refused } from './operation';
import { createResettableState } from './state';

/** Weekday (1 is Monday) and interval of the reminders about a list. */
type Reminder = { weekday: number; days: '7' | '15' | '30' };

/**
 * Lines are readonly because lists can share an array, as they do after a list is shared with a
 * friend. Without a `reminder`, the customer isn't subscribed.
 */
type List = { id: string; name: string; lines: readonly Line[]; reminder?: Reminder };

// Sample data

/** One line per product, with its minimum quantity. */
const createLines = (names: readonly string[]): Line[] =>
  names.map((name) => {
    // Takes the first article in stock whose name starts with this text, so a short name can match
    // several articles and their order decides.
    const article = articles.find((article) => article.name.startsWith(name) && article.stock !== 0);
    // Some articles are found only under their id with the suffix `-UN`, so that is the second
    // try.
    const item = article && (findItemById(article.id) ?? findItemById(`${article.id}-UN`));
    // Fails loudly if the catalog no longer has a sample product, instead of creating a shorter
    // list.
    if (!item) throw new Error(`The shop doesn't sell “${name}”`);
    // The id follows from the article and not from a counter. The chain's lists are rebuilt for
    // each request, so this is what lets the app send back line ids from an earlier response.
    return { id: `l${article.id}`, item, amount: getMinimumQuantity(item), chosen: {} };
  });

const weeklyProducts = [
  'Leche entera',
  'Huevos camperos',
  'Pan de molde',
  'Plátano',
  'Yogur natural',
  'Café molido natural',
];
const barbecueProducts = [
  'Chorizos parrilleros',
  'Chuletas de cerdo',
  'Papas para arrugar',
  'Mojo rojo',
  'Cerveza rubia',
];

/**
 * Keyed by customer id. A customer without an entry simply has no lists.
 */
const lists = createResettableState(
  () =>
    new Map<string, readonly List[]>([
      [
        '1000',
        [
          { id: '301', name: 'Cada semana', lines: createLines(weeklyProducts), reminder: { weekday: 5, days: '7' } },
          { id: '302', name: 'Asadero en casa de Carmen', lines: createLines(barbecueProducts) },
          { id: '303', name: 'Cumpleaños de Leo', lines: [] },
        ],
      ],
      ['1001', [{ id: '304', name: 'Asadero', lines: createLines(barbecueProducts) }]],
    ]),
);

/**
 * Only categories and names are translated. The products are looked up by their Spanish article
 * names in either language.
 */
const createReadyMadeLists = (translate: Translate) => [
  {
    id: '901',
    category: translate('Cada semana', 'Every week'),
    name: translate('La cesta de siempre', 'The usual basket'),
    lines: createLines([...weeklyProducts, 'Arroz redondo', 'Aceite de oliva suave', 'Papel higiénico']),
  },
  {
    id: '902',
    category: translate('Para celebrar', 'To celebrate'),
    name: translate('Asadero para seis', 'Barbecue for six'),
    lines: createLines([...barbecueProducts, 'Barra de pan', 'Cubitos de hielo']),
  },
  {
    id: '903',
    category: translate('Cada semana', 'Every week'),
    name: translate('Desayunos', 'Breakfasts'),
    lines: createLines(['Copos de avena', 'Gofio de millo', 'Miel de flores', 'Kiwi', 'Zumo de naranja']),
  },
];

/** Lists by the chain itself, without products that the store doesn't sell. */
const getChainLists = ({ language, store }: StoreAndLanguage) =>
  createReadyMadeLists(translator(language)).map((list) => ({
    ...list,
    lines: list.lines.filter(({ item }) => isSoldIn(item.article, store)),
  }));

// Finding and changing lists

const getLists = ({ id }: Customer): readonly List[] => lists.now.get(id) ?? [];

/**
 * Replaces the customer's whole array, so callers pass the lists that stay as well as the changed
 * one.
 */
const setLists = ({ id }: Customer, changed: readonly List[]): void => void lists.now.set(id, changed);

/**
 * Searches only the customer's own lists: the id of somebody else's list gives the same 404 as an
 * unknown one.
 */
function findList(customer: Customer, id: string): List {
  const list = getLists(customer).find((list) => list.id === id);
  if (!list) throw new ContractError(`the customer has no list "${id}"`, 404);
  return list;
}

/**
 * Searches the lists as the store sees them, so a line that the store doesn't sell can't be chosen
 * by its id either.
 */
function findChainList(id: string, locale: StoreAndLanguage) {
  const list = getChainLists(locale).find((list) => list.id === id);
  if (!list) throw new ContractError(`there is no list "${id}" of the chain`, 404);
  return list;
}

/**
 * An unknown id changes nothing and raises no error, so callers look the list up with `findList`
 * first. A change whose value is `undefined` still overwrites the old value.
 */
const changeList = (customer: Customer, id: string, changes: Partial<List>): void =>
  setLists(
    customer,
    getLists(customer).map((list) => (list.id === id ? { ...list, ...changes } : list)),
  );

/**
 * Starts above the ids of the sample lists, so the first new list gets 401.
 */
const lastListId = createResettableState(() => 400);

/**
 * Returns the id of the new list, which the request for creating one passes on to the app.
 */
function addList(customer: Customer, name: string, lines: readonly Line[] = []): string {
  lastListId.now += 1;
  setLists(customer, [...getLists(customer), { id: String(lastListId.now), name, lines }]);
  return String(lastListId.now);
}

/** Adds a product to a list. If the list already contains it with the same options, the quantities add up. */
const withAdded = (lines: readonly Line[], lineRequest: LineRequest, locale: StoreAndLanguage): readonly Line[] =>
  withNewLine([], lineRequest, locale).reduce(
    (all, line) => withNewLine(all, toLineRequest(withExistingAmount(all, line)), locale),
    lines,
  );

/** Adds all products to a list, or none. */
function addToList(
  customer: Customer,
  id: string,
  lineRequests: readonly LineRequest[],
  locale: StoreAndLanguage,
): object {
  try {
    // Each request builds on the lines that the previous one left, so a product that occurs twice
    // in one request adds up too. With 2 in the list and requests for 1 and 3, the line ends at 6,
    // unless the cart's rules refuse it.
    const lines = lineRequests.reduce<readonly Line[]>(
      (lines, lineRequest) => withAdded(lines, lineRequest, locale),
      findList(customer, id).lines,
    );
    // Stored only after the last request has succeeded. An error halfway leaves the list
    // untouched.
    changeList(customer, id, { lines });
    return { code: '0', message: '' };
  } catch (error) {
    // A broken cart rule becomes a message for the customer. Anything else, such as the 404 of
    // `findList`, goes on to the caller.
    if (error instanceof CartError) return refused({ code: '-1', message: error.message });
    throw error;
  }
}

/**
 * Keeps the order of the ids, and throws on the first unknown one. Callers run it before they
 * change anything, so a wrong id has no partial effect.
 */
const linesWithIds = (lines: readonly Line[], ids: readonly string[]): Line[] =>
  ids.map((id) => {
    const line = lines.find((line) => line.id === id);
    if (!line) throw new ContractError(`the list has no item "${id}"`);
    return line;
  });

// Responses

/** Days until the next date with this weekday. Today doesn't count. */
const daysUntil = (weekday: number) => (weekday - new Date().getDay() + 7) % 7 || 7;

/** The backend sends `subscribed` as a string. */
function toReminderFields({ reminder }: List, language: StoreAndLanguage['language']) {
  if (!reminder) return { subscribed: '0', subs_frequency: '', subs_refresh: '' };
  const translate = translator(language);
  // For weekday 5, a Saturday gives (5 - 6 + 7) % 7 = 6 days, and a Friday gives 0, which becomes
  // 7. Sunday is 7 in a reminder but 0 in `getDay`; the remainder makes them equal.
  const next = new Date(timeInDays(daysUntil(reminder.weekday)));
  // The frequency text is looked up by the reminder's interval. Property keys are strings, so '7'
  // finds the key 7.
  return {
    subscribed: '1',
    subs_frequency: {
      7: translate('Cada semana', 'Every week'),
      15: translate('Cada quince días', 'Every two weeks'),
      30: translate('Cada mes', 'Every month'),
    }[reminder.days],
    subs_refresh: next.toLocaleDateString(translate('es-ES', 'en-GB'), {
      weekday: 'long',
      day: 'numeric',
      month: 'long',
    }),
  };
}

/**
 * The count is the number of lines and not of units: two bottles of one product count once.
 */
const toWishList = ({ id, name, lines }: List, locale: StoreAndLanguage): WishList => ({
  wishlist_id: id,
  name,
  items_count: String(lines.length),
  items: lines.map((line) => toCartItem(line, locale)),
});

// Requests

const customerOnly = { token: 'customer' } as const;
const itemIdsBody = { itemsRequest: list(text) };

/**
 * `parent_id` is the id of the list that the product goes into. `item_id` must be empty, because
 * the line doesn't exist yet.
 */
const listLineSchema = record({
  item_id: oneOf(''),
  parent_id: text,
  product_id: text,
  qty: text,
  options: list(record({ option_id: text, option_value: text })),
});

/** Adds lines to the cart. A successful response doesn't contain the cart: the app fetches it afterwards. */
function putIntoCart(lines: readonly Line[], shopper: Parameters<typeof addLinesToCart>[1]): object {
  // A `Response` instead of a cart is handed on unchanged, so the app gets the cart's own answer.
  const cart = addLinesToCart(lines, shopper);
  return cart instanceof Response ? cart : { code: '0', message: cart.message ?? '' };
}

export const listOperations = [
  operation('GET', 'wishlists', customerOnly, ({ customer, ...locale }) => ({
    wishlists: getLists(customer).map((list) => ({
      ...toWishList(list, locale),
      ...toReminderFields(list, locale.language),
    })),
  })),

  operation('POST', 'wishlists', { ...customerOnly, body: { wishlist: record({ name: text }) } }, (request) => {
    const { customer, language } = request;
    // The trimmed name is both compared and stored, so spaces around it can't make a second list
    // of the same name. Upper and lower case do count as different.
    const name = request.body.wishlist.name.trim();
    if (name === '') throw new ContractError('a list needs a name');
    if (getLists(customer).some((list) => list.name === name)) {
      const message = translator(language)(`Ya tienes una lista «${name}».`, `You already have a list “${name}”.`);
      return refused({ code: '-1', message });
    }
    // The app finds the id of the new list in `message`.
    return { code: '0', message: addList(customer, name) };
  }),

  operation('DELETE', 'wishlists/:id', customerOnly, ({ customer, params }) => {
    // This is the very object in the customer's array, so the filter below can compare by
    // identity.
    const removed = findList(customer, params.id);
    setLists(
      customer,
      getLists(customer).filter((list) => list !== removed),
    );
    return { code: '0', message: '' };
  }),

  operation(
    'POST',
    'wishlists/items',
    { ...customerOnly, body: { itemsRequest: record({ items: list(listLineSchema) }) } },
    ({ customer, body, ...locale }) => {
      const { items } = body.itemsRequest;
      const [first] = items;
      // `addToList` works on a single list, so one differing `parent_id` rejects the whole
      // request. An empty array has no first item and is rejected here as well.
      if (!first || items.some((item) => item.parent_id !== first.parent_id)) {
        throw new ContractError('items go into one list, and there must be some');
      }
      return addToList(customer, first.parent_id, items, locale);
    },
  ),

  operation('POST', 'wishlists/items/remove', { ...customerOnly, body: itemIdsBody }, ({ customer, body }) => {
    // The request names no list, so the ids are looked up across the customer's lists.
    const all = getLists(customer).flatMap(({ lines }) => lines);
    const removed = linesWithIds(all, body.itemsRequest);
    setLists(
      customer,
      getLists(customer).map((list) => ({ ...list, lines: list.lines.filter((line) => !removed.includes(line)) })),
    );
    return { code: '0', message: '' };
  }),

  operation(
    'POST',
    'wishlists/items/cart',
    { ...customerOnly, query: { wishlist_id: text, fw: oneOf('list') }, body: itemIdsBody },
    ({ query, body, ...shopper }) =>
      putIntoCart(linesWithIds(findList(shopper.customer, query.wishlist_id).lines, body.itemsRequest), shopper),
  ),

  operation('GET', 'wishlists/velmarket', { token: 'either' }, (locale) => ({
    wishlists: getChainLists(locale).map((list) => ({
      ...toWishList(list, locale),
      category: list.category,
    })),
  })),

  operation(
    'POST',
    'wishlists/velmarket/items/cart',
    { ...customerOnly, query: { wishlist_id: text }, body: itemIdsBody },
    ({ query, body, ...shopper }) =>
      putIntoCart(linesWithIds(findChainList(query.wishlist_id, shopper).lines, body.itemsRequest), shopper),
  ),

  operation(
    'POST',
    'wishlists/velmarket/retrieve',
    { ...customerOnly, query: { velmarket_id: text, wishlist_id: text, fw: oneOf('list') }, body: itemIdsBody },
    ({ customer, query, body, ...locale }) => {
      // The lines become requests again, so that `addToList` can merge them with what the
      // customer's list already contains.
      const chosen = linesWithIds(findChainList(query.velmarket_id, locale).lines, body.itemsRequest);
      return addToList(customer, query.wishlist_id, chosen.map(toLineRequest), locale);
    },
  ),

  operation(
    'POST',
    'wishlists/share',
    { ...customerOnly, body: { wishlistShareRequest: record({ wishlist_id: text, email: text }) } },
    ({ customer, body }) => {
      const { wishlist_id, email } = body.wishlistShareRequest;
      const { name, lines } = findList(customer, wishlist_id);
      // The message goes out whether or not the address belongs to a customer.
      sendMessage('email', email.trim(), `${customer.firstname} comparte contigo la lista «${name}».`);
      // If the friend is a customer, the list appears among their own.
      const friend = customers.now.find((other) => other !== customer && other.email === email.trim().toLowerCase());
      // The friend gets a list with its own id and no reminder. Later changes to either list don't
      // show in the other, since changing a list creates new lines arrays.
      if (friend) addList(friend, `${name} (${customer.firstname})`, lines);
      return { code: '0', message: '' };
    },
  ),

  operation(
    'POST',
    'wishlists/subscribe',
    {
      ...customerOnly,
      body: {
        wishlistSubscribeRequest: record({
          wishlist_id: text,
          freq: oneOf('1', '2', '3', '4', '5', '6', '7'),
          next: oneOf('7', '15', '30'),
        }),
      },
    },
    ({ customer, body, language }) => {
      // The names mislead: `freq` is the weekday and `next` the interval in days. '5' and '7' mean
      // every week on Friday.
      const { wishlist_id, freq, next } = body.wishlistSubscribeRequest;
      const { name } = findList(customer, wishlist_id);
      // Replaces an earlier reminder, as a list has only one.
      changeList(customer, wishlist_id, { reminder: { weekday: Number(freq), days: next } });
      const message = translator(language)(`Te recordaremos «${name}».`, `We will remind you of “${name}”.`);
      return { code: '0', message };
    },
  ),

  operation(
    'POST',
    'wishlists/unsubscribe',
    {
      ...customerOnly,
      body: { wishlistSubscribeRequest: record({ wishlist_id: text, freq: oneOf(''), next: oneOf('') }) },
    },
    ({ customer, body, language }) => {
      const { wishlist_id } = body.wishlistSubscribeRequest;
      const { name } = findList(customer, wishlist_id);
      // The key has to be there with `undefined`: leaving it out would keep the old reminder when
      // `changeList` spreads the changes.
      changeList(customer, wishlist_id, { reminder: undefined });
      const message = translator(language)(`Ya no te recordaremos «${name}».`, `No more reminders of “${name}”.`);
      return { code: '0', message };
    },
  ),
];
