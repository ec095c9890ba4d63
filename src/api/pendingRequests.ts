import type { Action } from '@reduxjs/toolkit';
import type { AppThunk } from '@/app/store';
import type { HttpResponse } from './http';
import type { Result } from './result';

/** State of an action that has been started from a queue. */
export type QueuedAction = { readonly queue: string; isOver: boolean };

/** Turns a feature's loading flag on or off. */
export type SetBusy = (on: boolean) => Action | AppThunk<unknown>;

/** State of the requests of a topic, or of a queue of actions. */
export type TopicState = {
  /** Number of queries started so far. */
  queryCount: number;
  /**
   * Rises when the data may have changed, for example after a successful change. Pending queries are sent again then.
   */
  changeCount: number;
  /** Ends the latest query, while it is pending. A newer query calls it with its own result. */
  endQuery?: (newer: Result<unknown>) => void;
  /** The `busy` functions of the pending requests. */
  busyFlags: SetBusy[];
  /** The last action in the queue, and the token of the customer who started it. */
  lastAction?: { readonly token: string; readonly end: Promise<unknown> };
};

/**
 * Turns a loading flag on. Returns a function that turns it off, unless another request of the topic still needs it.
 */
export const startBusy =
  (topic: TopicState, busy: SetBusy = () => () => undefined): AppThunk<() => void> =>
  (dispatch) => {
    topic.busyFlags.push(busy);
    dispatch(busy(true));
    return () => {
      topic.busyFlags.splice(topic.busyFlags.indexOf(busy), 1);
      if (topic.busyFlags.includes(busy)) return;
      dispatch(busy(false));
      // The `busy` of another pending request may control the same flag: turn it on again.
      for (const other of topic.busyFlags) dispatch(other(true));
    };
  };

/**
 * State of the running requests. It isn't part of the Redux state: it is neither rendered nor saved, and a logout keeps
 * it.
 */
export type PendingRequests = {
  /** Prefetched responses, by method, URL and token. */
  readonly prefetched: Map<string, Promise<HttpResponse | undefined>>;
  /** The queued actions that the current action is part of. */
  readonly outerActions: readonly QueuedAction[];
  readonly topic: (name: string) => TopicState;
  /** Saves the Redux state on the device now. Await it before a request that the app must remember after a restart. */
  save: () => Promise<void>;
};

export function createPendingRequests(): PendingRequests {
  const topics = new Map<string, TopicState>();
  return {
    prefetched: new Map(),
    outerActions: [],
    topic: (name) => {
      const topic = topics.get(name) ?? { queryCount: 0, changeCount: 0, busyFlags: [] };
      topics.set(name, topic);
      return topic;
    },
    save: async () => undefined,
  };
}
