/** A snapshot as it was read: each slice's saved fields under the slice's key. */
export type Snapshot = Record<string, Record<string, unknown>>;

type Migration = (snapshot: Snapshot) => Snapshot;

const set =
  (key: string, fields: Readonly<Record<string, unknown>>): Migration =>
  (snapshot) => ({ ...snapshot, [key]: { ...snapshot[key], ...fields } });

/** Each brings a snapshot from the version before its number to its number. */
const migrations: readonly Migration[] = [
  set('ProductsListReducer', { dataSearchHistory: [], searchRecommended: '' }),
  set('ListsReducer', { isLoadingListSubscribe: false, optionDaySelected: '0', optionSubscribeSelect: '0' }),
  set('AppReducer', { showInitialOnboarding: true }),
  (snapshot) => ({
    ...set('AppReducer', { contactLegalUrl: '', registerLegalText: '', registerLegalUrl: '', rgpdInfo: null })(
      snapshot,
    ),
    RegisterReducer: { checkBoxAnalysis: false },
  }),
  set('VemoTurnReducer', { dataVemoTurnPush: {} }),
];

export const VERSION = migrations.length - 1;

/** Runs, in order, every migration that is newer than the snapshot. */
export function migrate(snapshot: Snapshot, version: number): Snapshot {
  return migrations.slice(version + 1).reduce((migrated, migration, index) => {
    console.log('Migrating the saved state to version', version + 1 + index);
    return migration(migrated);
  }, snapshot);
}
