import { choose, open, press, testDamagedResponses, type } from '@/api/testDamagedResponses';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

testDamagedResponses({
  'changes a list': {
    steps: async () => {
      await open(RouteManager.listsGroup);
      await press(/^Share list, Cada semana/);
      await type(strings('placeholder.email'), 'leo@example.com');
      await open(RouteManager.lists, { type: 'reset' });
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
    steps: async () => {
      await open(RouteManager.cart);
      await press(strings('button.addToLists'));
      await press('Cada semana', 'radio');
      await press(strings('button.add'));
      await open(RouteManager.listsGroup);
      await press(/^Subscribe/);
      await choose(strings('lists.selectTheFrequency'), 1);
      await choose(strings('days.selectDay'), 1);
      await press(strings('button.continue'));
      await press('Cada semana');
      await press(strings('lists.selectAllProducts'), 'checkbox');
      await press(strings('button.add'));
    },
    sends: ['POST wishlists/items', 'POST wishlists/subscribe', 'POST wishlists/items/cart'],
    verifiable: ['POST wishlists/items', 'POST wishlists/subscribe'],
  },
  "copies one of the chain's lists, and adds it to the cart": {
    steps: async () => {
      await open(RouteManager.listsGroup);
      await press(strings('button.listsVM', { appName: strings('global.appName') }));
      await press(/Desayunos/);
      await press(strings('button.copyToMyList'));
      await press(strings('lists.createNewList'), 'radio');
      await type(strings('placeholder.listName'), 'Sunday');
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
    steps: async () => {
      await open(RouteManager.contact);
      await type(strings('placeholder.name'), 'Ana');
      await type(strings('placeholder.surname'), 'Peña');
      await type(strings('placeholder.email'), 'ana@example.com');
      await type(strings('placeholder.phone'), '612345678');
      await choose(strings('contact.labelStep2'), 1);
      await choose(strings('contact.labelStep21'), 1);
      await type(strings('placeholder.message'), 'Do you have gofio?');
      await press(strings('button.send'));
    },
    sends: ['POST customer/contact'],
    unverifiable: ['POST customer/contact'],
  },
  'opens recipes, news and brochures': {
    isGuest: true,
    steps: async () => {
      await open(RouteManager.recipes);
      await press(/Papas arrugadas/);
      await press(/^\+, /);
      await open(RouteManager.news);
      await press(/piña de El Hierro/);
      await open(RouteManager.brochure);
    },
    sends: ['GET recipes', 'GET recipe/:id', 'GET blog/posts', 'GET blog/post/:id', 'GET publitas/brochures'],
  },
});
