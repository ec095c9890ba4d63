/*
 * Drives the real `AppRouter` through `RouteManager` and checks which scene is visible after each
 * call. Almost all screens are mocks that render nothing, so only the navigation state counts.
 * Each test gets a new store and a new render, and then leaves the gate by opening `drawer`. The
 * history is checked by going back: the scenes that appear on the way to `home` show what was on
 * the stack, from top to bottom.
 */
import { act } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { makeStore } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { AppRouter } from './AppRouter';
import { RouteManager } from './RouteManager';
import { navigation } from './navigation';
import { type SceneKey, sceneKeys } from './sceneKeys';
import { findPath, getFirstScene, isContainer, main, root } from './tree';

// The gate renders nothing here, so it can't lead the app on by itself: a test leaves it with
// `route('drawer')`.
jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));
jest.mock('@/catalog/home/HomeScreen', () => ({ HomeScreen: () => null }));
// Only the light box that closes itself renders something: the other tests are about routes.
jest.mock('./lazyScreen', () => ({
  // The real light box is loaded when it renders, not when the mock is set up. It is called as a
  // plain function, so its hooks run as part of this component.
  lazyScreen: (name: string) => (params: object) =>
    name === 'AddedToCartLightBox'
      ? jest.requireActual('@/catalog/promotion/AddedToCartLightBox').AddedToCartLightBox(params)
      : null,
  lazyComponent: () => () => null,
  loadScreens: async () => ({}),
}));
// Real timers would update components outside of act().
jest.useFakeTimers();

/**
 * `act` applies the updates of the navigation before the next line reads the current scene.
 */
const route = (key: SceneKey, params = {}) => act(() => RouteManager.route(key, params));
/**
 * Called without `RouteManager` in front, so it must work without `this`.
 */
const { currentScene } = RouteManager;
const invoice = { online: 1, purchaseId: '7' };
const interrupt = { type: 'interrupt' };

// With a token the customer counts as logged in. Otherwise scenes with `forCustomers` would lead
// to the login instead of opening.
beforeEach(async () => {
  const store = makeStore();
  store.dispatch(setUserAccessToken('token'));
  renderWithStore(store, <AppRouter />);
  // Lets promises and effects that the first render has started finish before a test begins.
  await act(async () => undefined);
});

// `drawer` replaces the gate by default, so nothing is left below `home` and the pop changes
// nothing.
test('the app starts at the gate, and Back never returns there', () => {
  expect(currentScene()).toBe('app');
  route('drawer');
  expect(currentScene()).toBe('home');
  act(() => RouteManager.pop());
  expect(currentScene()).toBe('home');
});

// `findPath` looks only below its starting point, so it can't find `root` itself. Comparing with
// an empty list makes a failure name the missing keys.
test('every scene is in tree.ts', () => {
  expect(Object.values(sceneKeys).filter((key) => key !== root.key && !findPath(key, root))).toEqual([]);
});

test('a key opens its scene, or the first scene of its container', () => {
  for (const key of Object.values(sceneKeys)) {
    // Without this reset, scenes left by the previous key could decide where the next one opens.
    route('drawer', { type: 'reset' });
    route(key);
    // The search starts at `main`, so a light box has no path and is expected under its own key.
    // For `ordersGroup` the last node is the container itself, and `getFirstScene` leads through
    // `tabsOrders` to `ordersDetail`.
    const path = findPath(key);
    const last = path?.at(-1);
    const isRoot = key === 'main' || key === 'lightBoxMain';
    // The key is in both arrays only so that a failure shows which one it was.
    expect([key, currentScene()]).toEqual([key, isRoot ? 'home' : last ? getFirstScene(last) : key]);
  }
});

// `shopMapDetail` is in `main` and in two tabs. From `checkout` it opens in `main`, so Back shows
// `checkout`; from the shop tab it opens in that tab, so Back shows `shopHome`.
test('a scene with several places in the tree opens in the nearest one', () => {
  route('drawer');
  route('checkout');
  route('shopMapDetail');
  act(() => RouteManager.pop());
  expect(currentScene()).toBe('checkout');
  route('drawer', { type: 'reset' });
  route('tabShop');
  route('shopMapDetail');
  act(() => RouteManager.pop());
  expect(currentScene()).toBe('shopHome');
});

test('a light box that opens a scene and then closes keeps that scene open', () => {
  route('drawer');
  route('lightBoxProduct', { message: '' });
  expect([currentScene(), RouteManager.sceneBehindLightBox()]).toEqual(['lightBoxProduct', 'home']);
  route('cart');
  // Stands for the light box closing itself: the pop must take away the light box, not the `cart`
  // that was opened from it.
  act(() => RouteManager.pop());
  expect(currentScene()).toBe('cart');
  act(() => RouteManager.pop());
  expect(currentScene()).toBe('home');
});

test('a light box closes itself, not the one above it', async () => {
  route('drawer');
  route('lightBoxProduct', { message: '' });
  await act(async () => jest.advanceTimersByTime(1000));
  route('lightBoxWifi', { title: '', longDescription: '' });
  // Time for the first light box to close while another is above it. The single pop below then
  // reaches `home`, which shows that the lower one has really gone.
  act(() => jest.advanceTimersByTime(5000));
  expect(currentScene()).toBe('lightBoxWifi');
  act(() => RouteManager.pop());
  expect(currentScene()).toBe('home');
});

// Each row has the keys to open and the scenes that Back then shows, the visible one first.
// `shopHome` opened twice appears once, and the second `ratingGroup` leaves no other `rating`
// below `ordersDetail`. A scene in a tab has the start of its tab below it: `shopDetails`, `shop`,
// `shopHome`, `home`.
test.each<[string, SceneKey[], SceneKey[]]>([
  ['a rating and at once its result', ['ratingGroup', 'ratingResult'], ['ratingResult', 'rating', 'home']],
  ['a rating above another one', ['ratingGroup', 'ordersGroup', 'ratingGroup'], ['rating', 'ordersDetail', 'home']],
  ['the search from the home', ['navigationGroup', 'productsLists'], ['productsLists', 'menuCategories', 'home']],
  ['the shops twice', ['shopHome', 'shopHome'], ['shopHome', 'home']],
  ['a shop that was found', ['shop', 'shopDetails'], ['shopDetails', 'shop', 'shopHome', 'home']],
  ['a tab, after the home was opened again', ['cart', 'drawer', 'menuCategories'], ['menuCategories', 'home']],
  ['a list in its group', ['listsGroup', 'listDetail', 'listSelect'], ['listSelect', 'listDetail', 'lists', 'home']],
  [
    "the partner's card from the checkout",
    ['checkout', 'vemoBP', 'myAccountVemoBPCardMovements'],
    ['myAccountVemoBPCardMovements', 'vemoBP', 'checkout', 'home'],
  ],
  ['the scanner, and what it has read', ['scan', 'scanRecent'], ['scanRecent', 'scan', 'home']],
  ['an order on its second tab', ['ordersGroup', 'orderTrackingDelivery'], ['orderTrackingDelivery', 'home']],
  [
    'the coupons on their second tab',
    ['myAccountCoupons', 'myAccountDisableCoupons'],
    ['myAccountDisableCoupons', 'shopHome', 'home'],
  ],
])('%s: Back goes through the scenes one by one', (_, keys, way) => {
  route('drawer');
  // All keys are opened within one `act`, so nothing renders between them. Each call must build on
  // the state that the previous one has left, and `currentScene` must already know the result.
  act(() => {
    // The cast picks a key that needs no parameters, so that the types accept a call without them.
    for (const key of keys) RouteManager.route(key as 'cart');
    expect(currentScene()).toBe(way[0]);
  });
  for (const scene of way) {
    // The last entry is `home`, where a pop changes nothing. That is why the check after the loop
    // expects `home` again.
    expect(currentScene()).toBe(scene);
    act(() => RouteManager.pop());
  }
  expect(currentScene()).toBe('home');
});

/** Goes back to the home. Returns the scenes on the way. */
function goBackToHome() {
  const scenes = [];
  // Ends only if going back leads to `home`. Starting there gives an empty list, and `home` itself
  // is not in the result.
  while (currentScene() !== 'home') {
    scenes.push(currentScene());
    act(() => RouteManager.pop());
  }
  return scenes;
}

// The last two steps of a row open another scene and then the form again. The open form comes back
// with its later steps, above the other scene: `requestInvoiceForm`, `requestInvoice`, `cart`. The
// rating `'1'` and the rating `1` count as the same purchase.
test.each<[string, [SceneKey, object?][], SceneKey[]]>([
  [
    'returns to a form about the same purchase',
    [['ratingGroup', { idRating: '1' }], ['cart'], ['ratingGroup', { idRating: 1 }]],
    ['rating', 'cart'],
  ],
  [
    'returns to a later step',
    [['requestInvoiceGroup', invoice], ['requestInvoiceForm', invoice], ['cart'], ['requestInvoiceGroup', invoice]],
    ['requestInvoiceForm', 'requestInvoice', 'cart'],
  ],
  [
    'returns to a step outside of its group',
    [['authScene'], ['codePin', { codeId: '1' }], ['cart'], ['authScene', { openShopHome: true }]],
    ['codePin', 'login', 'cart'],
  ],
  ['returns to a form in a tab', [['myAccountGroup'], ['contact'], ['recipes'], ['contact']], ['contact', 'myAccount']],
])('opening a form again %s', (_, keys, way) => {
  route('drawer');
  for (const [key, params] of keys.slice(0, -2)) route(key, params);
  // React Navigation gives each opened route its own key. The same key afterwards means the same
  // form with its state, not a new one of the same name.
  const form = navigation.getCurrentRoute()?.key;
  for (const [key, params] of keys.slice(-2)) route(key, params);
  expect(navigation.getCurrentRoute()?.key).toBe(form);
  expect(goBackToHome()).toEqual(way);
});

test('a form about another purchase replaces the open one', () => {
  route('drawer');
  route('ratingGroup', { idRating: '1' });
  const form = navigation.getCurrentRoute()?.key;
  route('cart');
  route('ratingGroup', { idRating: '2' });
  // Another `idRating` needs a new route. The list below has only one `rating`, so the old form is
  // gone and not just covered.
  expect(navigation.getCurrentRoute()?.key).not.toBe(form);
  expect(goBackToHome()).toEqual(['rating', 'cart']);
});

test('returning to a form in a tab keeps a form above the tabs', () => {
  route('drawer');
  route('myAccountGroup');
  route('contact');
  route('checkout');
  route('contact', { type: 'interrupt' });
  // `contact` has moved above `checkout`, with the start of its tab below it. The tabs under
  // `checkout` are left with `myAccount` only, so the form isn't open twice.
  const scenes = ['contact', 'myAccount', 'checkout', 'myAccount', 'home'];
  for (const scene of scenes) {
    expect(currentScene()).toBe(scene);
    act(() => RouteManager.pop());
  }
  expect(currentScene()).toBe('home');
});

test('a registration that needs a code shows its form, also if another scene has covered it', () => {
  route('drawer');
  route('authScene');
  route('register');
  route('cart');
  route('codePin', { codeId: '1' });
  route('recipes');
  route('codePin', { codeId: '2', type: 'push' });
  // There is one `codePin`, although two were opened, and `register` and `login` have moved up
  // with it, above `recipes` and `cart`.
  expect(goBackToHome()).toEqual(['codePin', 'register', 'login', 'recipes', 'cart']);
});

test('push messages share their tab bar', () => {
  route('drawer');
  route('contact');
  for (const key of ['alert', 'shopHome', 'recipes', 'menuCategories'] as const) route(key, { type: 'interrupt' });
  // Of four messages only `menuCategories` and `alert` remain above the form. `shopHome` and
  // `recipes` were closed by the messages after them.
  expect(goBackToHome()).toEqual(['menuCategories', 'alert', 'contact', 'myAccount']);
});

test.each<[string, [SceneKey, object?][], SceneKey[]]>([
  [
    'to the home keeps a form that an earlier message covers',
    [['contact'], ['notices', interrupt], ['drawer', interrupt]],
    ['home', 'notices', 'contact', 'myAccount'],
  ],
  ['to the home closes scenes without a form', [['recipes'], ['alert', interrupt], ['drawer', interrupt]], ['home']],
  ['to the home closes a scene above the tabs', [['notices'], ['home', interrupt]], ['home']],
  [
    'to an open form returns to its last step',
    [
      ['codePin', { codeId: '1' }],
      ['register', interrupt],
    ],
    ['codePin'],
  ],
  ['to another tab keeps the open scene', [['notices'], ['menuCategories', interrupt]], ['menuCategories', 'notices']],
  ['to another tab replaces the start of a tab', [['myAccountGroup'], ['shopHome', interrupt]], ['shopHome']],
  ['to the same tab opens above its scene', [['news'], ['alert', interrupt]], ['alert', 'news', 'myAccount']],
  [
    'leads to another tab, and closes scenes without a form',
    [['recipes'], ['onBoardingCoupons', interrupt], ['myAccountCoupons']],
    ['myAccountActiveCoupons', 'shopHome'],
  ],
])('a push message %s', (_, keys, way) => {
  route('drawer');
  for (const [key, params] of keys) route(key, params);
  // Pops once for each expected scene. `goBackToHome` would stop at once where the message itself
  // has opened `home` above other scenes.
  const scenes = way.map(() => {
    const scene = currentScene();
    act(() => RouteManager.pop());
    return scene;
  });
  expect([...scenes, currentScene()]).toEqual([...way, 'home']);
});

test('a scene never replaces the tab bar', () => {
  route('drawer');
  route('fastPassShop', { type: 'replace' });
  // Although `replace` was asked for, `home` is still below.
  expect(goBackToHome()).toEqual(['fastPassShop']);
});

test('Back from a scene that a push message has opened returns to what the customer was doing', () => {
  route('drawer');
  route('myAccountGroup');
  route('contact');
  route('shopHome', { type: 'interrupt' });
  route('alert', { type: 'interrupt' });
  // `shopHome` gave way to the second message. The first `myAccount` belongs to `alert`, the
  // second to the customer's own `contact`.
  expect(goBackToHome()).toEqual(['alert', 'myAccount', 'contact', 'myAccount']);
});

test('a scene that a push message has opened leads to other tabs without closing the form below', () => {
  route('drawer');
  route('checkout');
  route('onBoardingCoupons', { type: 'interrupt' });
  route('myAccountCoupons');
  // `onBoardingCoupons` stays here because `checkout` is below it; above `recipes`, in the table
  // of push messages, it closes.
  expect(goBackToHome()).toEqual(['myAccountActiveCoupons', 'shopHome', 'onBoardingCoupons', 'checkout']);
});

test('the shopping tab keeps its open scene while another tab is visible', () => {
  route('drawer');
  route('navigationGroup');
  route('scan');
  route(RouteManager.homeGroup);
  route('navigationGroup');
  // `scan`, not `menuCategories`: opening the tab again shows where it was left, not its first
  // scene.
  expect(currentScene()).toBe('scan');
});

test('popTo goes back to a scene of the same stack only', () => {
  route('drawer');
  route('navigationGroup');
  route('productsLists');
  route('scan');
  route('scanRecent');
  act(() => RouteManager.popTo('productsLists', { title: 'Search' }));
  expect(currentScene()).toBe('productsLists');
  // `cart` isn't open in this stack, so nothing changes. The two pops that follow go through
  // `menuCategories` to `home`.
  act(() => RouteManager.popTo('cart'));
  expect(currentScene()).toBe('productsLists');
  act(() => RouteManager.pop());
  act(() => RouteManager.pop());
  expect(currentScene()).toBe('home');
  expect(isContainer(main)).toBe(true);
});
