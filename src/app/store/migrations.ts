/** The saved fields of each slice, by slice key. */
export type Snapshot = Record<string, Record<string, unknown>>;

type Migration = (snapshot: Snapshot) => Snapshot;

const setSliceFields =
  (key: string, fields: Readonly<Record<string, unknown>>): Migration =>
  (snapshot) => ({ ...snapshot, [key]: { ...snapshot[key], ...fields } });

type OldOrder = { is: string; isSeen?: boolean; sentAt?: number };
type OldOrders = { customerId?: unknown; order?: OldOrder; earlierOrders?: readonly OldOrder[] };

/** Puts the orders whose result the customer hasn't seen into one list. They were in three fields. */
const joinSentOrders: Migration = (snapshot) => {
  const { keptOrders = [], ...current }: OldOrders & { keptOrders?: readonly OldOrders[] } =
    snapshot.CheckoutReducer ?? {};
  const own = { ...current, customerId: snapshot.AccessDataReducer?.id };
  const sentOrders = [...keptOrders, own].flatMap(({ customerId, order, earlierOrders = [] }) =>
    [...earlierOrders, ...(order ? [order] : [])]
      .filter(({ is, isSeen }) => customerId && !isSeen && !['notBegun', 'refused'].includes(is))
      .map((old) => ({ ...old, customerId, is: old.is === 'made' ? 'made' : 'open' })),
  );
  const complete = sentOrders.map((old, index) => ({
    id: '',
    number: '',
    sentAt: index,
    waitingSince: old.sentAt ?? 0,
    ...old,
  }));
  return setSliceFields('CheckoutReducer', { sentOrders: complete })(snapshot);
};

/** The migration at index N converts a snapshot of version N - 1 to version N. */
const migrations: readonly Migration[] = [
  setSliceFields('ProductsListReducer', { dataSearchHistory: [], searchRecommended: '' }),
  setSliceFields('ListsReducer', { isLoadingListSubscribe: false, optionDaySelected: '0', optionSubscribeSelect: '0' }),
  setSliceFields('AppReducer', { showInitialOnboarding: true }),
  (snapshot) => ({
    ...setSliceFields('AppReducer', {
      contactLegalUrl: '',
      registerLegalText: '',
      registerLegalUrl: '',
      rgpdInfo: null,
    })(snapshot),
    RegisterReducer: { checkBoxAnalysis: false },
  }),
  setSliceFields('VemoTurnReducer', { dataVemoTurnPush: {} }),
  joinSentOrders,
];

export const SNAPSHOT_VERSION = migrations.length - 1;

/** Runs all migrations that are newer than the snapshot. */
export function migrate(snapshot: Snapshot, version: number): Snapshot {
  return migrations.slice(version + 1).reduce((migrated, migration, index) => {
    console.log('Migrating the saved state to version', version + 1 + index);
    return migration(migrated);
  }, snapshot);
}
