import { getCategoryChips, toggleChip } from './categoryChips.rules';

test('each category has one chip, and at most one chip is selected', () => {
  const chips = getCategoryChips([{ categories: ['Health', 'Sport'] }, {}, { categories: [' ', 'Sport', 'Shops'] }]);
  const chosen = () => chips.filter(({ enable }) => enable).map(({ label }) => label);
  expect(chips.map(({ label }) => label)).toEqual(['Health', 'Sport', 'Shops']);

  const tap = (label: string) => {
    const chip = chips.find((each) => each.label === label);
    if (chip) toggleChip(chips, { ...chip });
    return chosen();
  };
  expect([tap('Sport'), tap('Health'), tap('Health')]).toEqual([['Sport'], ['Health'], []]);
});
