/*
 * Holds sample parameters with which tests can open a scene directly, without the screens that
 * lead to it. The types below turn the router's parameter types into a check by the compiler, so a
 * missing or wrong example shows up before any test runs. Product and category ids come from the
 * sandbox's catalogue, because its backend has to know them. If no article matched, `milk` would
 * be undefined, and `milk?.id` would leave the id out instead of failing while the module loads.
 */
import type { ParamsOf, LeafSceneKey } from '@/app/router/scenes';
import { articles } from '../sandbox/catalog/articles';

/**
 * `object` fits a type of parameters if none of them is required. So `{ title?: string }` gives
 * `never`, while `{ title: string }` gives the scene's key.
 */
type NeedsParams<Key extends LeafSceneKey> = object extends ParamsOf<Key> ? never : Key;

/**
 * The `as` clause drops the keys that became `never`, so the first part demands an entry for each
 * scene with a required parameter. The second part allows entries for the other scenes and checks
 * their types. A new scene with a required parameter therefore doesn't compile until it has an
 * example here.
 */
type ExampleParams = { readonly [Key in LeafSceneKey as NeedsParams<Key>]: ParamsOf<Key> } & {
  readonly [Key in LeafSceneKey]?: ParamsOf<Key>;
};

/** A product of the sandbox that is sold by the unit and has no options. */
export const milk = articles.find(({ name }) => name.startsWith('Leche entera'));
/**
 * The ending `.example` is reserved for documentation, so this address belongs to no real site.
 */
const picture = 'https://images.velmarket.example/picture.png';
const noop = () => undefined;

/**
 * Parameters for the tests that open every scene. The compiler requires them for scenes that need parameters. Optional
 * parameters let a scene show more.
 */
export const exampleParams: ExampleParams = {
  addressRegister: {
    nameRegister: 'Ana',
    surnameRegister: 'Suárez',
    phoneRegister: '612345678',
    postalCodeValueRegister: '35002',
  },
  codePin: { codeId: '1', sentTo: '612345678', send: async () => true },
  lightBoxRGPD: { typeRGPD: 'location' },

  lightBoxProduct: { message: 'Added' },
  productDetail: { product_id: milk?.id },
  productGallery: { image: picture, title: 'Milk' },
  productsFilters: { option: 'filter' },
  productsLists: { previousScene: 'categories', idCategory: milk?.group.id },

  myAccountWalletAssignCardForm: {
    cardProps: {
      cardAppliedAmount: '',
      cardAppliedAmountFormatted: '',
      cardBalanceAmount: '20.00',
      cardId: '1',
      cardName: 'Vemo',
      cardNumber: '**** 1234',
      hasRestrict: false,
      isVemoBP: false,
      isDiscount: false,
    },
  },

  anniversaryOtherRasca: { showTitle: true },

  brochureDetails: { title: 'Gran Canaria', url: 'https://www.velmarket.example/brochure.pdf' },
  cmsFullScreen: { title: 'Legal notice' },
  listDetail: { listType: 'lists_user' },

  vemoTurnFullView: { item: { section_id: '2', turn_value: 41, user_turn_value: 44 } },
  lightBoxShopInfo: { text: 'This shop has no queue numbers' },
  lightBoxWifi: { title: 'Wi-Fi', longDescription: 'Free for customers' },

  lightBoxCouponConditions: { title: 'Coupon', longDescription: 'Once a customer' },
  lightBoxDeleteCardModal: { deleteCard: noop },
  lightBoxQrCode: {
    imageQr: picture,
    qrAccessToken: '',
    offlineQrId: '1234',
    placeholderImage: { uri: picture },
  },
  myAccountGiftCardMovements: { cardNumber: '5010004100032' },
  myAccountVemoBPCardMovements: { cardId: '1' },
  myAccountVemoBPCardMovementsDetail: { item: { reference: '1' } },
  myAccountWalletCardQrDetail: {
    cardLength: 16,
    cardDescription: 'Vemo',
    encodeCardNumber: ['****', '1234'],
    qrFilename: 'card.png',
  },

  rating: { idRating: '41000' },
  ratingHomeService: { purchase: { id: '40998', isTicket: true } },
  ratingHomeServiceResult: { delivery: { id: '40998', isTicket: true, purchase: { id: '40998', isTicket: true } } },
  ratingGallery: { image: picture, title: 'Bread' },
  requestInvoice: { online: 1, purchaseId: '1' },
  requestInvoiceForm: { online: 1, purchaseId: '1' },

  lightBoxNotification: {
    dataInternalLink: 'cart',
    dataEntityId: '',
    typeEntityId: '',
    message: 'Your cart waits for you',
    foreground: false,
  },
  lightBoxSelector: { data: [{ id: 1, name: 'Las Palmas' }] },
  lightBoxUniversalLinks: { url: 'https://www.velmarket.example/vemoturno' },
};
