import { postAnniversaryRasca } from '@/api/campaigns.endpoints';
import { callApi, showLost } from '@/api/callApi';
import { answerOf } from '@/api/onResponse';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { AnniversaryTypes, clearDataAnniversary, setAnniversaryState } from '@/campaigns/anniversary/anniversary.state';
import { formAnniversaryRasca } from '@/ui/forms/rules/campaigns.rules';
import { strings } from '@/ui/texts';

const showNext = (showTitle: boolean) =>
  RouteManager.route(RouteManager.anniversaryOtherRasca, { showTitle, type: 'replace' });

/** Registers the campaign's code that the customer has typed; the campaign's terms and data come first. */
export const apiPostAnniversaryRasca = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { AnniversaryReducer, UserReducer, UserExtraInfoReducer: customer } = getState();
  const { anniversaryRascaCode } = AnniversaryReducer;
  const wrong = formAnniversaryRasca({ anniversaryRascaCode }) ?? [];
  dispatch(setAnniversaryState({ prop: 'errorRasca', value: wrong }));
  if (wrong.length > 0) return false;
  if (!customer.acceptAnniversary2020 || !customer.dni || !customer.phone || !customer.idIslandSelect) {
    RouteManager.route(RouteManager.anniversaryTerms);
    return false;
  }
  return dispatch(
    callApi(
      (onError, onSuccess) => postAnniversaryRasca({ ...UserReducer, anniversaryRascaCode }, onError, onSuccess),
      {
        busy: (value) => setAnniversaryState({ prop: 'isLoadingPostAnniversaryRasca', value }),
        onSuccess: () => {
          dispatch({ type: AnniversaryTypes.POST_ANNIVERSARY_RASCA_SUCCESS });
          dispatch(clearDataAnniversary());
          showNext(true);
        },
        onError: (failure) => {
          dispatch({ type: AnniversaryTypes.POST_ANNIVERSARY_RASCA_FAILED });
          const { code, message } = answerOf(failure).outcome;
          const value = (String(code) === '-1' && message) || strings('error.server400');
          dispatch(setAnniversaryState({ prop: 'errorRasca', value: [{ key: 'anniversaryRascaCode', value }] }));
          showNext(false);
        },
        onLost: showLost,
      },
    ),
  );
};
