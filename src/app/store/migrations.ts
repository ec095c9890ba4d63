/** The saved fields of each slice, by slice key. */
export type Snapshot = Record<string, Record<string, unknown>>;

type Migration = (snapshot: Snapshot) => Snapshot;

const setSliceFields =
  (key: string, fields: Readonly<Record<string, unknown>>): Migration =>
  (snapshot) => ({ ...snapshot, [key]: { ...snapshot[key], ...fields } });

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
];

export const SNAPSHOT_VERSION = migrations.length - 1;

/** Runs all migrations that are newer than the snapshot. */
export function migrate(snapshot: Snapshot, version: number): Snapshot {
  return migrations.slice(version + 1).reduce((migrated, migration, index) => {
    console.log('Migrating the saved state to version', version + 1 + index);
    return migration(migrated);
  }, snapshot);
}
