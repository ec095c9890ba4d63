import type { Action } from '@reduxjs/toolkit';
import type { AppThunk } from '@/app/store';
import type { Reply } from './exchange';
import type { Result } from './result';

/** A turn in a row of actions that go one after the other, and whose it is. */
type Turn = { readonly asker: string; readonly end: Promise<unknown> };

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
  lastTurn?: Turn;
};

/** Switches a flag on. What comes back switches it off again, unless another request of the topic still keeps it on. */
export const beBusy =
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

/** What is known of a store's requests while they are under way: nothing to draw, to save or to clear. */
export class UnderWay {
  readonly #topics = new Map<string, Topic>();
  /** Replies to questions that nobody has asked yet, by question. */
  readonly ahead = new Map<string, Promise<Reply | undefined>>();
  /** Writes what has changed to the device: before something is sent of which the next start must know. */
  save = async (): Promise<void> => undefined;

  topic(name: string): Topic {
    const topic = this.#topics.get(name) ?? { asked: 0, busy: [], saved: 0 };
    this.#topics.set(name, topic);
    return topic;
  }
}
