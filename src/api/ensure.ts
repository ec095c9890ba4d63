import type { AppThunk } from '@/app/store';
import { type Asking, send, watchCustomer } from './ask';
import type { Change } from './endpoint';
import { type ChangeResult, type Failed, isFailed } from './result';
import { hasExpiredUnasked, tell } from './tell';
import { inTurn } from './turns';
import { beBusy } from './underWay';

type Proof =
  | {
      /**
       * Reads whether the change is there after all. Its answer may have got lost, and phones send by themselves again
       * what got none: that is refused then. Resolves to nothing when it can't be read now: what became of it is unknown.
       */
      isDone: (failed: Failed) => AppThunk<Promise<boolean | undefined>>;
    }
  /** What the backend answers, or that it doesn't, is all that there is to know. */
  | { isBelieved: true };

type Ensuring = Omit<Asking, 'about'> & Proof;

/**
 * Sends a change, and resolves to what became of it. Changes of one topic go out one after the other. The customer reads
 * what was not done, unless the app does it by itself.
 */
export const ensure =
  <Answer>(change: Change<Answer>, ensuring: Ensuring): AppThunk<Promise<ChangeResult<Answer>>> =>
  async (dispatch, getState, underWay) => {
    const { topic: name = change.tag, busy, codes = [], byItself = false, tells = !byItself } = ensuring;
    const topic = underWay.topic(name);
    const hasLeft = watchCustomer(getState);

    const find = async (): Promise<ChangeResult<Answer>> => {
      const result = (await dispatch(inTurn(`change ${name}`, send(change, ensuring)))) ?? ({ is: 'late' } as const);
      if (hasLeft()) return { is: 'late' };
      const isKnown = !isFailed(result) || (result.is === 'refused' && codes.includes(result.code));
      if (isKnown || !('isDone' in ensuring)) return result;
      const isDone = await dispatch(ensuring.isDone(result));
      if (hasLeft()) return { is: 'late' };
      if (isDone === undefined) return { is: 'lost' };
      return isDone ? { is: 'done' } : result;
    };

    const end = dispatch(beBusy(topic, busy));
    try {
      const result = await find();
      if (result.is === 'done') topic.saved += 1;
      const isOwn = result.is === 'refused' && codes.includes(result.code);
      if ((tells && !isOwn) || hasExpiredUnasked(result, getState())) tell(result);
      return result;
    } finally {
      end();
    }
  };
