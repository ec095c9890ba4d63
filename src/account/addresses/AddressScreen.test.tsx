/*
 * Renders the address screens with a store and a fake backend, then checks which requests were
 * sent and which scenes were opened, in order. `open` logs the customer in and renders a screen,
 * `fill` writes to the form's state, and `save` presses the button and waits for the results.
 * Leaving a screen is simulated with `unmount`, because the screens act on it.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { TextInput } from 'react-native';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import type { SceneKey } from '@/app/router/sceneKeys';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setOwnPostcode } from '../session/place.actions';
import { setUserAccessToken } from '../session/user.state';
import { AddressRegisterScreen, AddressScreen } from './AddressScreen';
import { setNewAddressState } from './address.state';
import { addressForm, clearDataAddress } from './addresses.state';

/**
 * Method and path form the key under which a response is registered, and the same string appears
 * in `names()`.
 */
const FETCH = 'GET customer/addresses';
const ADD = 'POST customer/addresses';

/**
 * The screen copies these values into the form when it mounts, so a registration test only has to
 * fill in `rest`.
 */
const registered = {
  nameRegister: 'Ana',
  surnameRegister: 'Vega',
  phoneRegister: '612345678',
  postalCodeValueRegister: '35328',
};
const rest = { address: 'Calle Real', number: '3', city: 'Tejeda', provinceValue: '35' } as const;

/**
 * The responses of a test are spread last, so they can replace the empty address list. The token
 * is set before rendering, so the screen starts with a customer who is logged in.
 */
async function open(scene: SceneKey, element: ReactElement, responses: FakeResponses) {
  const app = createTestApp({ [FETCH]: [200, { addresses: [] }], ...responses }, scene);
  app.store.dispatch(setUserAccessToken('token'));
  const { unmount } = renderWithStore(app.store, element);
  return { ...app, unmount };
}

/**
 * The press only starts the save. Flushing inside `act` lets the response and the state changes
 * after it settle before the test goes on.
 */
const save = async () => {
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await act(flushPromises);
};

type App = Awaited<ReturnType<typeof open>>;
/**
 * The cast to `'name'` only satisfies the types; the real field name still reaches the reducer.
 * The compiler therefore doesn't notice a misspelt field here.
 */
const fill = ({ store }: App, fields: Readonly<Record<string, string>>) =>
  act(() => {
    for (const [prop, value] of Object.entries(fields)) {
      store.dispatch(setNewAddressState({ prop: prop as 'name', value }));
    }
  });

afterEach(() => jest.restoreAllMocks());

// The code `-2` means that the address was saved but no store delivers to it. The shops open with
// the postal code 35328 from the registration, and the home must wait until they are gone.
test('after the registration, asks for a shop if no store delivers to the address, then opens the home', async () => {
  const app = await open('addressRegister', <AddressRegisterScreen {...registered} />, {
    [ADD]: [200, { code: '-2' }],
  });
  fill(app, rest);
  await save();
  expect(app.opened.map(([key]) => key)).toEqual(['lightBoxShops']);
  expect(app.names()).toEqual([ADD]);
  expect(app.store.getState().PostalCodeReducer.postalCode).toBe('35328');

  // An entry of `opened` holds the scene's key and its parameters. Calling `onGone` plays the part
  // of the closing light box.
  const shops = app.opened[0]?.[1] as { onGone: () => void };
  shops.onGone();
  await act(flushPromises);
  expect(app.opened[1]).toEqual(['drawer', expect.objectContaining({ type: 'reset' })]);
  expect(app.names()).toEqual([ADD]);
});

// Unmounting is the only trigger here: nothing was saved, so the screen's cleanup checks the
// delivery zone and, with `matched: false`, offers the shops.
test('offers shops to a new customer without delivery who leaves the form without an address', async () => {
  const app = await open('home', <AddressRegisterScreen {...registered} />, {
    'GET config/deliveryzone': [200, { matched: false }],
  });
  app.store.dispatch(setOwnPostcode('35328'));
  app.unmount();
  await flushPromises();
  expect(app.opened.map(([key]) => key)).toEqual(['lightBoxShops']);
});

// The response is held until the screen has gone. It still reports a saved address without
// delivery, but neither the shops nor another scene may open over what the customer is doing now.
test("doesn't ask for a shop if the customer has left the form", async () => {
  const app = await open('address', <AddressScreen />, { [ADD]: [200, { code: '-2' }] });
  const respond = app.hold(ADD);
  fill(app, { ...rest, name: 'Ana', surname: 'Vega', phone: '612345678', postalCode: '35328' });
  await save();
  app.unmount();
  respond();
  await flushPromises();
  expect(app.names()).toEqual([ADD]);
  expect(app.opened).toEqual([]);
});

const inputs = () => screen.UNSAFE_getAllByType(TextInput);

// The expected fields come from the form's initial state, so a new text field that starts empty
// fails the test until it has an input.
test('shows every field of an address, and hides the text fields in session recordings', async () => {
  const { store } = await open('address', <AddressScreen />, {});
  inputs().forEach((input) => fireEvent.changeText(input, 'typed'));
  // The province is selected, not typed.
  const typed = { ...store.getState().AddressReducer, provinceValue: 'chosen', provinceLabel: 'chosen' };
  // Names the fields that are still empty after typing into the inputs, so a failure shows which
  // one is missing.
  expect(Object.keys(addressForm.initial).filter((field) => typed[field as 'name'] === '')).toEqual([]);
  act(() => void store.dispatch(clearDataAddress()));
  for (const { props } of inputs()) expect(props).toMatchObject({ value: '', occludeInRecording: true });
});
