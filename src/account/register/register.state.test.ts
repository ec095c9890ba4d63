/*
 * Runs the registration reducer on a partly filled form to check what two kinds of reset leave
 * behind.
 */
import { clearPersonalData } from '@/app/store/slice';
import { RegisterReducer, clearDataRegister } from './register.state';

const { reducer, initial } = RegisterReducer;

test.each([
  ['opening the form', clearDataRegister()],
  ['a logout', clearPersonalData()],
])('%s empties the form, except "Remember me"', (_, action) => {
  // Only `clearDataRegister` raises `opening`, so any number passes.
  expect(reducer({ ...initial, name: 'Ana', checkBoxRemember: true }, action)).toEqual({
    ...initial,
    opening: expect.any(Number),
    checkBoxRemember: true,
  });
});
