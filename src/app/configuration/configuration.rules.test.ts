import { parseGlobalConfig, toConfiguration } from './configuration.fields';

const frequency = (position: string) => ({ value: position, label: position, position });
const island = { value: 0, label: 'Select an island' };

test('converts the lists of a configuration to options', () => {
  const sales = JSON.stringify({ b: { isla: 'X', ofertas: 'x.pdf' }, 3: { isla: 'Y', ofertas: 'y.pdf' } });
  expect(
    toConfiguration({
      sales_data: sales,
      tiendeo: { island_cities: [{ label: 'X', cities: ['North', 'South'] }] },
      shop_islands: [{ id: 4, label: 'X', cities: ['North'] }],
      wishlist_subscribe_frequencies: ['2', '0', '1'].map(frequency),
      login_config: { phone_allowed_countries: [{ code: 'ES', flag: '🇪🇸', dial_code: '+34' }] },
      blackfriday_store: '1',
    }),
  ).toMatchObject({
    salesData: [
      island,
      { value: 1, label: 'Y', offers: 'y.pdf', key: '3' },
      { value: 2, label: 'X', offers: 'x.pdf', key: 'b' },
    ],
    tiendeoSalesData: [island, { value: 1, label: 'X', offers: 'North' }],
    shopIslands: [{ value: '' }, { value: 4, label: 'X', cities: [{ value: 0, label: 'North' }] }],
    wishlistSubscribeFrequencies: [
      { value: '0', label: 'Select the frequency...', position: 0 },
      { value: '0', position: 1 },
      { value: '1', position: 2 },
      { value: '2', position: 3 },
    ],
    loginConfig: { dataPhoneAllowedCountries: [{ id: 'ES', name: '🇪🇸 +34', address: '' }] },
    blackFridayStore: true,
  });
});

test('accepts "0" and 0 for false, and numbers for strings', () => {
  const sent = {
    alert_config: { enabled: '0' },
    corrivela_accessible: 0,
    kupla_config: { enabled: 1, enabled_checkout: 0 },
    publitas_config: [],
    register_texts: { register_terms_text_app: 7, register_analysis_text_app: true },
  };
  expect(parseGlobalConfig(sent)).toEqual({
    alert_config: { enabled: false },
    corrivela_accessible: false,
    kupla_config: { enabled: true, enabled_checkout: false },
    register_texts: { register_terms_text_app: '7' },
  });
});

test.each([5, '5'])('keeps the type of values that are sent back: %j', (id) => {
  const choices = [{ value: id }];
  const config = parseGlobalConfig({
    anniversary2020: { islands: [{ id }] },
    product_replace_options: choices,
    ratings_score: choices,
    wishlist_subscribe_frequencies: choices,
  });
  expect(toConfiguration(config ?? {})).toMatchObject({
    anniversary2020: { islands: [{ value: '' }, { value: id }] },
    dataRatingScores: choices,
    productReplaceOptions: [{ value: '0' }, { value: id }],
    wishlistSubscribeFrequencies: [{ value: '0' }, { value: id }],
  });
});

test.each([
  ['1', true],
  [1, false],
  [true, false],
])('the sale with the switch %j is on: %p', (sent, isOn) => {
  const config = parseGlobalConfig({ blackfriday_enabled: sent, blackfriday_store: sent, images_base_host: 'host' });
  expect(toConfiguration(config ?? {})).toMatchObject({ blackFridayEnabled: isOn, blackFridayStore: isOn });
});

test.each([
  ['no fields', {}],
  [
    'malformed lists',
    Object.fromEntries(
      [
        'anniversary2020',
        'login_config',
        'onboarding',
        'product_replace_options',
        'sales_data',
        'shipping_status',
        'shop_islands',
        'tiendeo',
        'wishlist_subscribe_frequencies',
      ].map((name) => [name, 7]),
    ),
  ],
])('a configuration with %s results in lists that are empty or contain only a prompt', (_, response) => {
  const configuration = toConfiguration(parseGlobalConfig(response) ?? {});
  expect(configuration).toMatchObject({
    salesData: [island],
    tiendeoSalesData: [island],
    productReplaceOptions: [{ value: '0' }],
    shopIslands: [{ value: '' }],
    wishlistSubscribeFrequencies: [{ value: '0' }],
    shippingStatus: [],
    anniversary2020: { islands: [{ value: '' }] },
    loginConfig: { dataPhoneAllowedCountries: [] },
    rewardText: null,
    blackFridayStore: false,
  });
  expect(configuration.excludeSelectedRewards).toBeUndefined();
  expect(configuration.dataInitAppOnboarding ?? []).toEqual([]);
});
