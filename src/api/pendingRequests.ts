import type { Action } from '@reduxjs/toolkit';
import type { AppThunk } from '@/app/store';
import type { HttpResponse } from './http';
import type { Result } from './result';

/** An action that has been queued. */
export type Queued = { readonly queue: string; isOver: boolean };

/** A feature's busy flag. */
export type Busy = (on: boolean) => Action | AppThunk<unknown>;

/** What is under way of one subject. */
export type Topic = {
  /** How many readings have begun. */
  asked: number;
  /** The flags that are on, one for each request. */
  busy: Busy[];
  /** How many changes have been saved. */
  saved: number;
  /** How the newest reading ends. */
  newest?: Promise<Result<unknown> | undefined>;
  /** The last action in the queue, and the token of the customer who started it. */
  last?: { readonly token: string; readonly end: Promise<unknown> };
};

/** Switches a flag on. What comes back switches it off again, unless another request of the topic still keeps it on. */
export const startBusy =
  (topic: Topic, busy: Busy = () => () => undefined): AppThunk<() => void> =>
  (dispatch) => {
    topic.busy.push(busy);
    dispatch(busy(true));
    return () => {
      topic.busy.splice(topic.busy.indexOf(busy), 1);
      if (topic.busy.includes(busy)) return;
      dispatch(busy(false));
      // Two requests may have got the same flag in two forms.
      for (const other of topic.busy) dispatch(other(true));
    };
  };

/** State of a store's running requests. It is neither rendered nor saved, and a logout keeps it. */
export type PendingRequests = {
  /** Replies to questions that nobody has asked yet, by question. */
  readonly prefetched: Map<string, Promise<HttpResponse | undefined>>;
  /** The queued actions that the current action is part of. */
  readonly within: readonly Queued[];
  readonly topic: (name: string) => Topic;
  /** Saves the state on the device now. Await it before a request that the next start must know about. */
  save: () => Promise<void>;
};

export function createPendingRequests(): PendingRequests {
  const topics = new Map<string, Topic>();
  return {
    prefetched: new Map(),
    within: [],
    topic: (name) => {
      const topic = topics.get(name) ?? { asked: 0, busy: [], saved: 0 };
      topics.set(name, topic);
      return topic;
    },
    save: async () => undefined,
  };
}
