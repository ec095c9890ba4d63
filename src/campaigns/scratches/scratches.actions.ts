import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getParticipationsByScratchValue } from '@/api/campaigns.endpoints';
import type { AppThunk } from '@/app/store';
import { requestFailure } from '../answers.rules';
import {
  setAccumulatedScratchesFailed,
  setLoadingAccumlatedScratches,
  setLoadingScrathesState,
  setParticipations,
  setParticipationsFailed,
} from './scratches.state';

const lists = {
  pending: {
    prop: 'unscratchedParticipations',
    busy: setLoadingScrathesState,
    setFailure: setParticipationsFailed,
  },
  accumulated: {
    prop: 'scratchedParticipations',
    busy: setLoadingAccumlatedScratches,
    setFailure: setAccumulatedScratchesFailed,
  },
} as const;

/** A failure leaves the cards of the last time. */
const read =
  (name: keyof typeof lists) =>
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const { prop, busy, setFailure } = lists[name];
    dispatch(setFailure(null));
    return dispatch(
      callApi((...on) => getParticipationsByScratchValue(name === 'accumulated', ...on), {
        busy,
        onSuccess: ({ participations }) => void dispatch(setParticipations({ prop, value: participations })),
        onFailed: (why) => {
          dispatch(setFailure(requestFailure(why)));
          onFailed?.(why);
        },
      }),
    );
  };

/** The cards that wait to be scratched. */
export const apiGetUnscratchedParticipations = read('pending');

/** The cards that have been scratched. */
export const apiGetAccumulatedParticipations = read('accumulated');
