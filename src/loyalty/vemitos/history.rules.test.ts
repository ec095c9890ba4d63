import {
  applyDates,
  applyType,
  clearDateValues,
  filterArrayByDateRange,
  getShownHistory,
  wipeDates,
  wipeFilters,
  wipeType,
} from './history.rules';
import { MyVemitosReducer, type MyVemitosState, type VemitosType } from './myVemitos.state';

const entry = (concept: string, transaction_type: VemitosType, created_at: string) => ({
  concept,
  transaction_type,
  created_at,
});
const historyTableData = [
  entry('bread', '0', '2026-05-09 23:59:59'),
  entry('bags', '1', '2026-05-09'),
  entry('fish', '0', '2026-03-01 10:00:00'),
  entry('unread', '0', 'yesterday'),
];
const opened: MyVemitosState = { ...MyVemitosReducer.initial, historyTableData };
const may = { startDateFilter: '01/05/2026', endDateFilter: '09/05/2026' };
const march = { startDateFilter: '01/03/2026', endDateFilter: '01/03/2026' };
const obtained = { currentFilter: 'obtained' };

type Step = Partial<MyVemitosState> | ((state: MyVemitosState) => Partial<MyVemitosState>);

const after = (...steps: readonly Step[]): MyVemitosState =>
  steps.reduce<MyVemitosState>(
    (state, step) => ({ ...state, ...(typeof step === 'function' ? step(state) : step) }),
    opened,
  );

const everything = ['bread', 'bags', 'fish', 'unread'];
const both: readonly Step[] = [may, applyDates, obtained, applyType];

test.each<[name: string, steps: readonly Step[], byDates: boolean, byType: boolean, shown: readonly string[]]>([
  ['days that are only chosen', [may], false, false, everything],
  ['days', [may, applyDates], true, false, ['bread', 'bags']],
  ['other days that are only chosen', [may, applyDates, march], true, false, ['bread', 'bags']],
  ['other days', [may, applyDates, march, applyDates], true, false, ['fish']],
  ['days in the wrong order', [{ ...may, endDateFilter: '01/01/2026' }, applyDates], true, false, []],
  ['a kind', [obtained, applyType], false, true, ['bread', 'fish', 'unread']],
  ['every kind', [obtained, applyType, { currentFilter: 'position' }, applyType], false, false, everything],
  ['days and a kind', both, true, true, ['bread']],
  ['a kind and days', [obtained, applyType, may, applyDates], true, true, ['bread']],
  ['days and a kind that is only chosen', [obtained, may, applyDates], true, false, ['bread', 'bags']],
  ['both, the days deleted', [...both, wipeDates], false, true, ['bread', 'fish', 'unread']],
  ['both, the days emptied', [...both, clearDateValues], false, true, ['bread']],
  ['both, the kind deleted', [...both, wipeType], true, false, ['bread', 'bags']],
  ['both, all deleted', [...both, wipeFilters], false, false, everything],
  ['days, emptied', [may, applyDates, clearDateValues], false, false, everything],
  [
    'days before the history is there',
    [{ historyTableData: [] }, may, applyDates, { historyTableData }],
    false,
    false,
    everything,
  ],
])('%s', (_, steps, byDates, byType, shown) => {
  const state = after(...steps);
  expect([state.isFilteredByDate, state.isFilteredByType]).toEqual([byDates, byType]);
  expect(getShownHistory(state).map(({ concept }) => concept)).toEqual(shown);
});

test('a range without an end lets nothing through', () => {
  const range = { arrayToFilter: historyTableData, startDateFilter: '01/01/2020', endDateFilter: '' };
  expect(filterArrayByDateRange(range)).toEqual([]);
});
