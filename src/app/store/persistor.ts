import { type Store, createAction } from '@reduxjs/toolkit';
import { AppState } from 'react-native';
import { restartApp } from '@/platform/restart';
import { secrets } from '@/platform/secrets';
import type { Snapshot } from './migrations';
import { type Slice, clearPersonalData } from './slice';
import {
  isSavedSlice,
  pickFieldsKeptAfterCrash,
  loadSavedState,
  readSecret,
  pickSavedFields,
  saveSlices,
  writeSecret,
} from './snapshot';

/** Replaces the whole state. Fields that aren't given get their initial value. */
export const restoreState = createAction<Snapshot>('RESTORE_STATE');

const SAVE_DELAY = 500;

type StateTree = Readonly<Record<string, object>>;

const hasChangedField = (before: Record<string, unknown>, after: Record<string, unknown>) =>
  Object.keys({ ...before, ...after }).some((field) => before[field] !== after[field]);

/** The slices with a change in a saved field. */
const getChangedSlices = (slices: readonly Slice[], old: StateTree, state: StateTree) =>
  slices.filter((slice) => {
    const [before, after] = [old[slice.key], state[slice.key]];
    return (
      before !== after && (!before || hasChangedField(pickSavedFields(slice, before), pickSavedFields(slice, after)))
    );
  });

type SecretField = { key: string; field: string };

const secretFieldsOf = ({ key, secret }: Slice): SecretField[] =>
  (secret as readonly string[]).map((field) => ({ key, field }));

const getFieldValue = (state: StateTree, { key, field }: SecretField) =>
  (state[key] as Record<string, unknown> | undefined)?.[field];

const sessionTokenField: SecretField = { key: 'UserReducer', field: 'accessToken' };
const customerIdField = { key: 'AccessDataReducer', field: 'id' };

async function writeSecrets(fields: readonly SecretField[], old: StateTree, state: StateTree) {
  for (const each of fields) {
    const value = getFieldValue(state, each);
    if (getFieldValue(old, each) !== value) await writeSecret(each.key, each.field, value);
  }
}

export type Persistor = {
  /** Resolves when the saved state has been restored, or when that has failed. */
  restored: Promise<void>;
  /** Saves pending changes now. */
  flush: () => Promise<void>;
  /**
   * Resets all fields except those in `keptAfterCrash`, in the store and on the device. The reset data may have caused
   * the crash.
   */
  clearFetchedData: () => Promise<void>;
};

/** Restores the saved state. Afterwards, saves changes automatically. */
export function startPersistor(store: Store<StateTree>, slices: readonly Slice[]): Persistor {
  const saved = slices.filter(isSavedSlice);
  const secretFields = saved.flatMap(secretFieldsOf);
  let lastSaved: StateTree = {};
  let isRestored = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let lastWrite = Promise.resolve();

  async function write() {
    // Don't save before the restore has succeeded: it would overwrite the old snapshot.
    if (!isRestored) return;
    const state = store.getState();
    const before = lastSaved;
    // After a login or logout, save all slices: another browser tab may have saved the previous customer's data.
    const isSameSession = getFieldValue(before, sessionTokenField) === getFieldValue(state, sessionTokenField);
    const changed = getChangedSlices(saved, isSameSession ? before : {}, state);
    lastSaved = state;
    const fields = Object.fromEntries(changed.map((slice) => [slice.key, pickSavedFields(slice, state[slice.key])]));
    const onError = (error: unknown) => {
      console.warn('Saving failed; the next change retries it', error);
      lastSaved = before;
    };
    // Write secrets first: if the app ends during a logout, the customer must stay logged out. If the secure storage
    // fails, save the rest all the same.
    await writeSecrets(secretFields, before, state).catch(onError);
    if (changed.length > 0) await saveSlices(fields).catch(onError);
  }

  const flush = () => {
    clearTimeout(timer);
    timer = undefined;
    lastWrite = lastWrite.then(write);
    return lastWrite;
  };

  function clearFetchedData() {
    const state = store.getState();
    const kept = slices.map((slice) => [slice.key, pickFieldsKeptAfterCrash(slice, state[slice.key])]);
    store.dispatch(restoreState(Object.fromEntries(kept)));
    return flush();
  }

  /**
   * Throttled: saves half a second after the first of several changes. If a secret was cleared, as at a logout, saves
   * immediately.
   */
  function saveSoon() {
    const state = store.getState();
    if (secretFields.some((each) => getFieldValue(lastSaved, each) && !getFieldValue(state, each))) {
      clearTimeout(timer);
      timer = setTimeout(flush, 0);
    } else timer ??= setTimeout(flush, SAVE_DELAY);
  }

  /**
   * Restarts the app if another browser tab has logged in or out: this tab must not show or save the previous
   * customer's data.
   */
  async function checkSession() {
    const { key, field } = sessionTokenField;
    const own = getFieldValue(lastSaved, sessionTokenField) ?? getFieldValue(store.getState(), sessionTokenField);
    const saved = await readSecret(key, field).catch(() => own);
    if ((saved ?? '') === own) return;
    isRestored = false;
    await restartApp();
  }

  async function restore() {
    try {
      const { snapshot, isCurrent } = await loadSavedState(slices);
      store.dispatch(restoreState(snapshot));
      // After a migration, the first change saves all slices: stored entries must have the same version.
      lastSaved = isCurrent ? store.getState() : {};
      isRestored = true;
      // A logout deletes the token first. If the disk was full, the customer's data are still there.
      const state = store.getState();
      if (!getFieldValue(state, sessionTokenField) && getFieldValue(state, customerIdField))
        store.dispatch(clearPersonalData());
    } catch (error) {
      console.warn('Restoring the saved state failed; nothing is saved until the next start', error);
      return;
    }
    store.subscribe(saveSoon);
    AppState.addEventListener('change', (state) => state !== 'active' && timer && flush());
    secrets.onOtherTabChange(() => (lastWrite = lastWrite.then(checkSession)));
  }

  return { restored: restore(), flush, clearFetchedData };
}
