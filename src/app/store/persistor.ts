import { type Store, createAction } from '@reduxjs/toolkit';
import { AppState } from 'react-native';
import type { Snapshot } from './migrations';
import type { Slice } from './slice';
import { isSaved, readSaved, savedFields, writeSaved, writeSecret } from './snapshot';

/** Lays the saved fields over the first state. */
export const restoreState = createAction<Snapshot>('RESTORE_STATE');

const DELAY = 500;

type Tree = Readonly<Record<string, object>>;

const differ = (before: Record<string, unknown>, after: Record<string, unknown>) =>
  Object.keys({ ...before, ...after }).some((field) => before[field] !== after[field]);

export type Persistor = {
  /** Settles when the saved state is in place. */
  restored: Promise<void>;
  /** Saves now what has changed. */
  flush: () => Promise<void>;
};

/** Restores the state, and from then on saves each slice that changes, half a second later at most. */
export function startPersistor(store: Store<Tree>, slices: readonly Slice[]): Persistor {
  const saved = slices.filter(isSaved);
  let written: Tree = {};
  let timer: ReturnType<typeof setTimeout> | undefined;
  let writing = Promise.resolve();

  const changed = (state: Tree) =>
    saved.filter((slice) => {
      const [before, after] = [written[slice.key], state[slice.key]];
      return before !== after && (!before || differ(savedFields(slice, before), savedFields(slice, after)));
    });

  async function writeSecrets(state: Tree, before: Tree) {
    for (const { key, secret } of saved) {
      const [old, now] = [before[key], state[key]] as Record<string, unknown>[];
      for (const field of secret as readonly string[]) {
        if (old?.[field] !== now?.[field]) await writeSecret(key, field, now?.[field]);
      }
    }
  }

  async function write() {
    const state = store.getState();
    const before = written;
    const news = changed(state);
    written = state;
    const fields = Object.fromEntries(news.map((slice) => [slice.key, savedFields(slice, state[slice.key])]));
    // Neither waits for the other: a phone without secure storage still keeps the cart.
    const results = await Promise.allSettled([writeSecrets(state, before), news.length > 0 && writeSaved(fields)]);
    const failure = results.find(({ status }) => status === 'rejected');
    if (failure) {
      console.warn('Not all could be saved; the next change tries again', failure);
      written = before;
    }
  }

  const flush = () => {
    clearTimeout(timer);
    timer = undefined;
    writing = writing.then(write);
    return writing;
  };

  async function restore() {
    try {
      const { snapshot, isCurrent } = await readSaved(slices);
      store.dispatch(restoreState(snapshot));
      // Entries of different versions don't belong together: the first change writes them all.
      written = isCurrent ? store.getState() : {};
    } catch (error) {
      // Saving now would overwrite what a later start may be able to read.
      console.warn('The saved state could not be read; nothing is saved in this run', error);
      return;
    }
    store.subscribe(() => (timer ??= setTimeout(flush, DELAY)));
    AppState.addEventListener('change', (state) => state !== 'active' && timer && flush());
  }

  return { restored: restore(), flush };
}
