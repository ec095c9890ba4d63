/*
 * Checks the filter rules without a store or a screen, by replaying what a customer does as a list
 * of steps. A step is either a plain change of state, such as dates that are chosen but not
 * confirmed, or one of the updaters. Each case then compares both filter flags and the concepts
 * that remain, in their order.
 */
import {
  applyDateFilter,
  applyTypeFilter,
  filterArrayByDateRange,
  getShownHistory,
  removeDateFilter,
  removeFilters,
  removeTypeFilter,
} from './history.rules';
import { MyVemitosReducer, type MyVemitosState, type VemitosType } from './myVemitos.state';

const entry = (concept: string, transaction_type: VemitosType, created_at: string) => ({
  concept,
  transaction_type,
  created_at,
});
/**
 * The entries cover the edges of a date range: "bread" is in the last second of a day, "bags" has
 * no time, and "unread" has no readable date. That last one drops out of every date range, but a
 * type filter keeps it.
 */
const historyTableData = [
  entry('bread', '0', '2026-05-09 23:59:59'),
  entry('bags', '1', '2026-05-09'),
  entry('fish', '0', '2026-03-01 10:00:00'),
  entry('unread', '0', 'yesterday'),
];
const opened: MyVemitosState = { ...MyVemitosReducer.initial, historyTableData };
const may = { startDateFilter: '01/05/2026', endDateFilter: '09/05/2026' };
/**
 * The same day at both ends is a valid range of one day, which matches "fish".
 */
const march = { startDateFilter: '01/03/2026', endDateFilter: '01/03/2026' };
const obtained = { currentFilter: 'obtained' };

type Step = Partial<MyVemitosState> | ((state: MyVemitosState) => Partial<MyVemitosState>);

/**
 * An updater gets the state left by the steps before it, so the order of steps matters:
 * `applyDateFilter` sees only dates set earlier. Every step makes a new object, so `opened` stays
 * the same for all cases.
 */
const after = (...steps: readonly Step[]): MyVemitosState =>
  steps.reduce<MyVemitosState>(
    (state, step) => ({ ...state, ...(typeof step === 'function' ? step(state) : step) }),
    opened,
  );

const everything = ['bread', 'bags', 'fish', 'unread'];
/**
 * The dates leave "bread" and "bags", and the type then leaves only "bread".
 */
const both: readonly Step[] = [may, applyDateFilter, obtained, applyTypeFilter];

// Dates in the wrong order still count as an active filter, but no day is both after 2026-05-01
// and before 2026-01-01. Confirming 'position' stands for all types, so it switches the type flag
// off. Dates confirmed on an empty history are dropped, and don't come into force when the entries
// arrive.
test.each<[name: string, steps: readonly Step[], byDates: boolean, byType: boolean, shown: readonly string[]]>([
  ["dates that aren't confirmed yet", [may], false, false, everything],
  ['dates', [may, applyDateFilter], true, false, ['bread', 'bags']],
  ["other dates that aren't confirmed yet", [may, applyDateFilter, march], true, false, ['bread', 'bags']],
  ['other dates', [may, applyDateFilter, march, applyDateFilter], true, false, ['fish']],
  ['dates in the wrong order', [{ ...may, endDateFilter: '01/01/2026' }, applyDateFilter], true, false, []],
  ['a type', [obtained, applyTypeFilter], false, true, ['bread', 'fish', 'unread']],
  ['all types', [obtained, applyTypeFilter, { currentFilter: 'position' }, applyTypeFilter], false, false, everything],
  ['dates and a type', both, true, true, ['bread']],
  ['a type and dates', [obtained, applyTypeFilter, may, applyDateFilter], true, true, ['bread']],
  ["dates and a type that isn't confirmed yet", [obtained, may, applyDateFilter], true, false, ['bread', 'bags']],
  [
    'a type, then all types without confirming, and dates',
    [obtained, applyTypeFilter, { currentFilter: 'position' }, may, applyDateFilter],
    true,
    true,
    ['bread'],
  ],
  [
    'a type, then another one without confirming, and the dates are cleared',
    [obtained, applyTypeFilter, { currentFilter: 'redeemed' }, may, removeDateFilter],
    false,
    true,
    ['bread', 'fish', 'unread'],
  ],
  ['both, then the dates are deleted', [...both, removeDateFilter], false, true, ['bread', 'fish', 'unread']],
  ['both, then the type is deleted', [...both, removeTypeFilter], true, false, ['bread', 'bags']],
  ['both, then all are deleted', [...both, removeFilters], false, false, everything],
  ['dates, then they are deleted', [may, applyDateFilter, removeDateFilter], false, false, everything],
  [
    'dates before the history has loaded',
    [{ historyTableData: [] }, may, applyDateFilter, { historyTableData }],
    false,
    false,
    everything,
  ],
])('applies the filters: %s', (_, steps, byDates, byType, shown) => {
  const state = after(...steps);
  // The flags are checked apart from the list because the filter buttons depend on them.
  expect([state.isFilteredByDate, state.isFilteredByType]).toEqual([byDates, byType]);
  expect(getShownHistory(state).map(({ concept }) => concept)).toEqual(shown);
});

test('a date range without an end matches nothing', () => {
  const range = { arrayToFilter: historyTableData, startDateFilter: '01/01/2020', endDateFilter: '' };
  expect(filterArrayByDateRange(range)).toEqual([]);
});
