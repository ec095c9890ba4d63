import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { openApp, settle } from '@/api/backend.fake';
import { createGate } from './gate';

jest.mock('./push', () => ({ setUpPush: () => async () => undefined }));

test.each([
  [
    'lets a customer in whose extra data is malformed',
    false,
    [['drawer', expect.objectContaining({ type: 'replace' })]],
  ],
  ['changes nothing once it has been left, as by a logout', true, []],
])('the gate %s', async (_, isLeft, expected) => {
  const { store, opened } = openApp({
    'GET /': [200, { app_url: 'https://backend.test' }],
    'GET config/version': [200, { app_version: '12' }],
    'GET customer/extrainfo': [200, null],
    'GET config/info': [200, { images_base_host: 'https://img.test' }],
  });
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'velmarket_gc' }));
  const leave = createGate(store, (state) => {
    if (isLeft && state === 'GLOBAL_CONFIG') leave();
  }).open();
  await settle();
  expect(store.getState().AppReducer.imagesBaseHost).toBe('https://img.test');
  expect(opened).toEqual(expected);
});
