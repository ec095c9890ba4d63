/*
 * Runs the shopping lists, the contact form and the recipes, news and brochures through
 * `testDamagedResponses`. In each scenario, `steps` walks through the screens as a user would, and
 * `sends` names the requests involved, with `:id` in place of a real id. `verifiable` and
 * `unverifiable` sort requests that change data. The steps depend on each other, so their order
 * matters.
 */
import { selectOption, openScene, press, testDamagedResponses, typeAndSubmit } from '@/api/testDamagedResponses';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

testDamagedResponses({
  'changes a list': {
    // Removes the list last, because sharing it, ending its reminders and removing an item all
    // need it to exist.
    steps: async () => {
      await openScene(RouteManager.listsGroup);
      // The label continues with the list's name, which singles out the button of this list.
      await press(/^Share list, Cada semana/);
      await typeAndSubmit(strings('placeholder.email'), 'leo@example.com');
      await openScene(RouteManager.lists, { type: 'reset' });
      await press(/^Cancel subscription/);
      await press(strings('button.cancel'));
      await press(/^6/);
      await press(/^Remove, /);
      await press(strings('button.removeList'));
    },
    sends: [
      'GET wishlists',
      'POST wishlists/share',
      'POST wishlists/unsubscribe',
      'POST wishlists/items/remove',
      'DELETE wishlists/:id',
    ],
    verifiable: ['POST wishlists/unsubscribe', 'POST wishlists/items/remove'],
    unverifiable: ['POST wishlists/share'],
  },
  'adds the cart to a list with reminders, and the list to the cart': {
    // Starts in the cart, whose lines fill the list that the later steps subscribe to and add to
    // the cart again.
    steps: async () => {
      await openScene(RouteManager.cart);
      await press(strings('button.addToLists'));
      // The role picks the radio button that chooses the target list. The later press on the same
      // name has no role and opens the list.
      await press('Cada semana', 'radio');
      await press(strings('button.add'));
      await openScene(RouteManager.listsGroup);
      await press(/^Subscribe/);
      await selectOption(strings('lists.selectTheFrequency'), 1);
      await selectOption(strings('days.selectDay'), 1);
      await press(strings('button.continue'));
      await press('Cada semana');
      // The request takes the ids of the chosen items, so they are selected before the button is
      // pressed.
      await press(strings('lists.selectAllProducts'), 'checkbox');
      await press(strings('button.add'));
    },
    sends: ['POST wishlists/items', 'POST wishlists/subscribe', 'POST wishlists/items/cart'],
    verifiable: ['POST wishlists/items', 'POST wishlists/subscribe'],
  },
  "copies one of the chain's lists, and adds it to the cart": {
    // Copying to a new list takes two requests in a fixed order: `POST wishlists` returns the new
    // list's id, which `postWishListVMRetrieve` then needs as its target.
    steps: async () => {
      await openScene(RouteManager.listsGroup);
      await press(strings('button.listsVM', { appName: strings('global.appName') }));
      await press(/Desayunos/);
      await press(strings('button.copyToMyList'));
      await press(strings('lists.createNewList'), 'radio');
      await typeAndSubmit(strings('placeholder.listName'), 'Sunday');
      await press(strings('button.add'));
      await press(strings('lists.selectAllProducts'), 'checkbox');
      await press(strings('button.add'));
    },
    sends: [
      'GET wishlists/velmarket',
      'POST wishlists',
      'POST wishlists/velmarket/retrieve',
      'POST wishlists/velmarket/items/cart',
    ],
    verifiable: ['POST wishlists', 'POST wishlists/velmarket'],
  },
  'sends the contact form': {
    // No step ticks the consent box: the scenario isn't marked as `isGuest`, and a logged-in
    // customer's request gets the consent code 2 without it.
    steps: async () => {
      await openScene(RouteManager.contact);
      await typeAndSubmit(strings('placeholder.name'), 'Ana');
      await typeAndSubmit(strings('placeholder.surname'), 'Peña');
      await typeAndSubmit(strings('placeholder.email'), 'ana@example.com');
      await typeAndSubmit(strings('placeholder.phone'), '612345678');
      // Comes before the second picker, which the form shows only for a reason with subcategories.
      await selectOption(strings('contact.labelStep2'), 1);
      await selectOption(strings('contact.labelStep21'), 1);
      await typeAndSubmit(strings('placeholder.message'), 'Do you have gofio?');
      await press(strings('button.send'));
    },
    sends: ['POST customer/contact'],
    unverifiable: ['POST customer/contact'],
  },
  'opens recipes, news and brochures': {
    isGuest: true,
    // Opening a recipe or a news post from its list fetches its details, hence the pairs of
    // requests in `sends`.
    steps: async () => {
      await openScene(RouteManager.recipes);
      await press(/Papas arrugadas/);
      await press(/^\+, /);
      await openScene(RouteManager.news);
      await press(/piña de El Hierro/);
      await openScene(RouteManager.brochure);
    },
    sends: ['GET recipes', 'GET recipe/:id', 'GET blog/posts', 'GET blog/post/:id', 'GET publitas/brochures'],
  },
});
