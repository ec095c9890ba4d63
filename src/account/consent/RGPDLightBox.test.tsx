import { act, fireEvent, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { createTestApp } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import type { PrivacyParams } from '../scenes';
import { getCustomerExtraInfoSuccess } from '../session/extraInfo.state';
import { setUserAccessToken } from '../session/user.state';
import { RGPDLightBox } from './RGPDLightBox';

const rgpdInfo = { location_title: 'Where', location_text: 'Near. #@More@#', location_url: 'place' };
const onAccept = jest.fn();
const onReject = jest.fn();

function open(typeRGPD: string) {
  const app = createTestApp({});
  app.store.dispatch(setAppState({ prop: 'rgpdInfo', value: rgpdInfo }));
  app.store.dispatch(setAppState({ prop: 'registerLegalUrl', value: 'policy' }));
  const question = { typeRGPD, callbackSuccess: onAccept, callbackCancel: onReject } as PrivacyParams;
  renderWithStore(app.store, <RGPDLightBox {...question} />);
  return { ...app, question };
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => {
  // Use the browser's animations: in tests, those of the phone end after 16 ms.
  jest.replaceProperty(Platform, 'OS', 'web');
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.restoreAllMocks());

const fadeOut = () => act(() => jest.advanceTimersByTime(400));
const goBack = () => screen.unmount();

test.each([
  ['location', 'Accept', fadeOut, [1, 0, 1]],
  ['location', 'Rejection', fadeOut, [0, 1, 1]],
  ['accept_politics', 'Accept', goBack, [1, 0, 0]],
  ['none of them', 'Accept', fadeOut, [0, 0, 0]],
])(
  'the question "%s" runs no callback for "%s" before it has closed, and then at most once',
  (kind, button, close, calls) => {
    const { pop } = open(kind);
    press(button);
    press(button);
    expect([onAccept, onReject, pop].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 0]);
    close();
    expect([onAccept, onReject, pop].map(({ mock }) => mock.calls.length)).toEqual(calls);
  },
);

test.each([
  ['location', 'More', 'place'],
  ['accept_politics', 'Privacy Policy', 'policy'],
])(
  'the link in the question "%s" opens its page, and then the question again, unless the policy has been accepted',
  (kind, link, page) => {
    const { store, opened, question } = open(kind);
    fireEvent.press(screen.getByText(link));
    expect(store.getState().CmsReducer.cmsSelect).toBe(page);
    const [scene, params] = opened[0] ?? [];
    expect([scene, params]).toMatchObject(['cmsFullScreen', { title: 'Privacy Policy' }]);
    store.dispatch(setUserAccessToken('token'));
    store.dispatch(getCustomerExtraInfoSuccess({ accept_politics: false }));
    const close = () => (params as { onGone: () => void }).onGone();
    close();
    expect(opened[1]).toMatchObject(['lightBoxRGPD', { typeRGPD: question.typeRGPD }]);

    store.dispatch(getCustomerExtraInfoSuccess({ accept_politics: true }));
    close();
    expect(opened).toHaveLength(kind === 'accept_politics' ? 2 : 3);
  },
);
