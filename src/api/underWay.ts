import type { Reply } from './exchange';

/** A turn in a row of actions that go one after the other, and whose it is. */
type Turn = { readonly asker: string; readonly end: Promise<unknown> };

/** What is under way of one subject. */
type Topic = {
  /** How many readings have begun. */
  asked: number;
  /** How many changes wait for their end. */
  changing: number;
  /** How many have been saved. */
  saved: number;
  /** How the newest reading ends. */
  newest: Promise<unknown>;
  lastTurn?: Turn;
};

/** What is known of a store's requests while they are under way: nothing to draw, to save or to clear. */
export class UnderWay {
  readonly #topics = new Map<string, Topic>();
  /** Replies to questions that nobody has asked yet, by question. */
  readonly ahead = new Map<string, Promise<Reply | undefined>>();
  /** Writes what has changed to the device: before something is sent of which the next start must know. */
  save = async (): Promise<void> => undefined;

  topic(name: string): Topic {
    const topic = this.#topics.get(name) ?? { asked: 0, changing: 0, saved: 0, newest: Promise.resolve() };
    this.#topics.set(name, topic);
    return topic;
  }
}
