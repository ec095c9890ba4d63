import { open, press, testRoads, type } from '@/api/roads';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

testRoads({
  'through a list': {
    walk: async () => {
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
    findsOut: ['POST wishlists/unsubscribe', 'POST wishlists/items/remove'],
    believes: ['POST wishlists/share'],
  },
  "from one of the chain's lists into a new one, and into the cart": {
    walk: async () => {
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
    findsOut: ['POST wishlists', 'POST wishlists/velmarket'],
  },
  'through recipes, news and brochures': {
    isGuest: true,
    walk: async () => {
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
