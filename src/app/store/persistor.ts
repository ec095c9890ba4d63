import { type Store, createAction } from '@reduxjs/toolkit';
import { AppState } from 'react-native';
import { restart } from '@/platform/restart';
import { secrets } from '@/platform/secrets';
import type { Snapshot } from './migrations';
import type { Slice } from './slice';
import { isSaved, lastingFields, readSaved, readSecret, savedFields, writeSaved, writeSecret } from './snapshot';

/** Lays the saved fields over the first state. */
export const restoreState = createAction<Snapshot>('RESTORE_STATE');

const DELAY = 500;

type Tree = Readonly<Record<string, object>>;

const differ = (before: Record<string, unknown>, after: Record<string, unknown>) =>
  Object.keys({ ...before, ...after }).some((field) => before[field] !== after[field]);

/** The slices of which something has changed that is saved. */
const changedSlices = (slices: readonly Slice[], old: Tree, state: Tree) =>
  slices.filter((slice) => {
    const [before, after] = [old[slice.key], state[slice.key]];
    return before !== after && (!before || differ(savedFields(slice, before), savedFields(slice, after)));
  });

type SecretField = { key: string; field: string };

const secretFieldsOf = ({ key, secret }: Slice): SecretField[] =>
  (secret as readonly string[]).map((field) => ({ key, field }));

const valueOf = (state: Tree, { key, field }: SecretField) =>
  (state[key] as Record<string, unknown> | undefined)?.[field];

/** Changes with each login and logout. */
const session: SecretField = { key: 'UserReducer', field: 'accessToken' };

async function writeSecrets(fields: readonly SecretField[], old: Tree, state: Tree) {
  for (const each of fields) {
    const value = valueOf(state, each);
    if (valueOf(old, each) !== value) await writeSecret(each.key, each.field, value);
  }
}

export type Persistor = {
  /** Settles when the saved state is in place. */
  restored: Promise<void>;
  /** Saves now what has changed. */
  flush: () => Promise<void>;
  /** Forgets all that is loaded anew, here and on the device: a record in it may have made the app crash. */
  dropLoaded: () => Promise<void>;
};

/** Restores the state, and from then on saves each slice that changes, half a second later at most. */
export function startPersistor(store: Store<Tree>, slices: readonly Slice[]): Persistor {
  const saved = slices.filter(isSaved);
  const secretFields = saved.flatMap(secretFieldsOf);
  let written: Tree = {};
  let isRestored = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let writing = Promise.resolve();

  async function write() {
    // Saving would overwrite what a later start may be able to read.
    if (!isRestored) return;
    const state = store.getState();
    const before = written;
    const news = changedSlices(saved, before, state);
    written = state;
    const fields = Object.fromEntries(news.map((slice) => [slice.key, savedFields(slice, state[slice.key])]));
    const failed = (error: unknown) => {
      console.warn('Not all could be saved; the next change tries again', error);
      written = before;
    };
    // The secrets first: an app that dies after a logout must not log its customer in again. A phone without secure
    // storage still keeps the cart.
    await writeSecrets(secretFields, before, state).catch(failed);
    if (news.length > 0) await writeSaved(fields).catch(failed);
  }

  const flush = () => {
    clearTimeout(timer);
    timer = undefined;
    writing = writing.then(write);
    return writing;
  };

  function dropLoaded() {
    const state = store.getState();
    const lasting = slices.map((slice) => [slice.key, lastingFields(slice, state[slice.key])]);
    store.dispatch(restoreState(Object.fromEntries(lasting)));
    return flush();
  }

  /** Half a second gathers what changes together. A secret that is gone, as after a logout, can't wait. */
  function saveSoon() {
    const state = store.getState();
    if (secretFields.some((each) => valueOf(written, each) && !valueOf(state, each))) {
      clearTimeout(timer);
      timer = setTimeout(flush, 0);
    } else timer ??= setTimeout(flush, DELAY);
  }

  /** Another browser tab may have logged in or out. This one must neither show nor save the last customer's data then. */
  async function checkSession() {
    const { key, field } = session;
    const own = valueOf(written, session) ?? valueOf(store.getState(), session);
    const saved = await readSecret(key, field).catch(() => own);
    if ((saved ?? '') === own) return;
    isRestored = false;
    await restart();
  }

  async function restore() {
    try {
      const { snapshot, isCurrent } = await readSaved(slices);
      store.dispatch(restoreState(snapshot));
      // Entries of different versions don't belong together: the first change writes them all.
      written = isCurrent ? store.getState() : {};
      isRestored = true;
    } catch (error) {
      console.warn('The saved state could not be read; nothing is saved in this run', error);
      return;
    }
    store.subscribe(saveSoon);
    AppState.addEventListener('change', (state) => state !== 'active' && timer && flush());
    secrets.onOtherTab(() => (writing = writing.then(checkSession)));
  }

  return { restored: restore(), flush, dropLoaded };
}
