/*
 * Renders the recipe stepper at and above the minimum, and presses the buttons that it finds.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { RecipeQuantityStepper } from './LineQuantity';

test.each([
  ['2', ['−', '+']],
  ['1', ['+']],
])('a quantity of %s in a recipe has the buttons %j, so that it never reaches 0', (qty, signs) => {
  const press = jest.fn();
  const line = { item_id: '', product_id: 'eggs', name: 'Eggs', qty, measure_unit: 'UN' } as const;
  render(<RecipeQuantityStepper line={line} onDecrease={() => press('−')} onIncrease={() => press('+')} />);
  // Presses in render order, so the recorded signs also prove the order of the buttons.
  for (const button of screen.getAllByRole('button')) fireEvent.press(button);
  expect(press.mock.calls.flat()).toEqual(signs);
});
