/*
 * Describes five journeys through the app and hands them to `testDamagedResponses`. In each,
 * `steps` opens a scene and presses through it, while `sends` names requests of that journey. The
 * requests that change the cart, by POST or PUT, are also listed under `verifiable`, so a new one
 * of that kind belongs in both lists.
 */
import { act } from '@testing-library/react-native';
import { openScene, press, testDamagedResponses, typeAndSubmit } from '@/api/testDamagedResponses';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

testDamagedResponses({
  'opens a category': {
    steps: async () => {
      await openScene(RouteManager.menuCategories);
      // The parent comes first: a tap on a top-level category with a submenu only unfolds it, and
      // a tap on a child then opens the product list.
      await press('Fruta y verdura');
      await press('Fruta');
    },
    sends: ['GET catalog/categories/:id'],
  },
  'searches for a product': {
    steps: async () => {
      await openScene(RouteManager.productsLists, { previousScene: 'search' });
      await typeAndSubmit(strings('title.searchOfProduct'), 'mansana');
      await press(/^Add, Manzana roja/);
      await press(strings('product.byWeight'), 'radio');
      await press(strings('button.add'));
    },
    sends: ['GET catalog/search', 'GET catalog/product/:id', 'POST cart/products'],
    verifiable: ['POST cart/products'],
  },
  'changes the cart': {
    steps: async () => {
      await openScene(RouteManager.cart);
      await press(/^Modify, /);
      await press(/^\+, /);
      // The pattern allows no second comma: it matches "Modify, Milk" but not "Modify, Milk, 2".
      await press(/^Modify, [^,]+$/);
      await press(strings('button.clearCart'));
    },
    sends: ['GET cart', 'PUT cart/products', 'POST cart/products/removeAll'],
    verifiable: ['PUT cart/products', 'POST cart/products/removeAll'],
  },
  'removes a product from the cart': {
    steps: async () => {
      await openScene(RouteManager.cart);
      await press(/^Modify, /);
      // The text becomes part of the pattern unescaped, so a character such as "(" or "?" in it
      // would change what matches. Without a closing "$", more words may follow it.
      await press(new RegExp(`^${strings('button.removeArticle')}`), 'link');
    },
    sends: ['POST cart/products/remove'],
    verifiable: ['POST cart/products/remove'],
  },
  'opens the cart and the checkout': {
    steps: async () => {
      await openScene(RouteManager.cart);
      await press(strings('label.seeDiscounts'), 'link');
      // This navigation comes from no press, so `act` lets React finish the resulting updates
      // before the next step looks for a button.
      act(() => RouteManager.pop());
      await press(strings('button.makeAnOrder'));
    },
    sends: [
      'GET vemitos/customer/totalvemitosplusquote',
      'GET vemitos/rewards',
      'GET cart/promotions',
      'GET velmarket-productlimit/checkconditions',
      'GET cart/shipping',
      'GET customer/addresses',
    ],
  },
});
