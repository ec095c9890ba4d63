import { isLoggedIn } from '@/account/session/session.rules';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { type Reader, isRecord } from './answer';
import type { Reply } from './exchange';
import { type Outcome, outcomeOf } from './outcome';
import { type RequestType, RequestTypes, isStartUp, opensApp } from './requestTypes';
import { isSessionExpired, tellSessionExpired } from './tell';

export { type Outcome, outcomeOf };

/** What stands for the answer of a start-up request that got none. */
const noAnswer = { status: '408', data: { code: -1 } };

/** A refused request's outcome (status 400), or the whole answer (403, 404, and no answer at start-up). */
export type Failure = unknown;

export type OnError = (tag: RequestType, failure: Failure) => void | Promise<void>;
export type OnSuccess<Body> = (tag: RequestType, body: Body) => void | Promise<void>;

/** Reads a failure that carries the whole answer. */
export const answerOf = (failure: Failure): { status?: number | string; outcome: Outcome } =>
  isRecord(failure) && 'data' in failure && 'status' in failure
    ? { status: failure.status as number | string, outcome: outcomeOf(failure.data) }
    : { outcome: outcomeOf(failure) };

/** Until the app is open, the gate says what is wrong; what still is afterwards is told by the next request. */
const isOpen = () => (RouteManager.currentScene() ?? RouteManager.app) !== RouteManager.app;

/** The portal of a shop's Wi-Fi knows nothing of the customer's session. */
const isSession = (tag: RequestType, state: RootState): boolean =>
  isLoggedIn(state) && tag !== RequestTypes.GET_WIFI_URL_CONFIRMATION;

export { isSessionExpired };

function readForbidden(tag: RequestType, answer: Reply, onError: OnError) {
  const { error, response } = outcomeOf(answer.data);
  if (error === 'passwordAlreadyRequested') {
    AlertManager.singleAlert(strings('rememberPassword.passwordAlreadyRequested'));
  }
  return response?.length ? onError(tag, answer) : undefined;
}

const readUnknownName = (tag: RequestType, answer: Reply, onSuccess: OnSuccess<unknown>) =>
  outcomeOf(answer.data).error === 'invalidUsername' ? onSuccess(tag, answer) : undefined;

/** Nobody can use the answer. Those without which the app can't open tell their caller; it would wait for ever. */
function fail(tag: RequestType, answer: Reply, onError: OnError, isSilent: boolean) {
  if (opensApp(tag)) return onError(tag, answer);
  return isSilent || !isOpen() ? undefined : AlertManager.singleAlert(strings('error.server500'));
}

/** What each status leads to. An answer runs one of the two callbacks once, or none. */
export const onResponse =
  <Body>(
    tag: RequestType,
    answer: Reply | undefined,
    read: Reader<Body>,
    onError: OnError,
    onSuccess: OnSuccess<Body>,
    isSilent = false,
  ): AppThunk<Promise<void>> =>
  async (_, getState) => {
    if (!answer) return isStartUp(tag) ? onError(tag, noAnswer) : undefined;
    if (opensApp(tag) && ![200, 400].includes(answer.status)) return fail(tag, answer, onError, isSilent);
    switch (answer.status) {
      case 200: {
        const body = read(answer.data);
        if (body !== undefined) return onSuccess(tag, body);
        // A refusal holds none of what the request's answer can't do without.
        return Number(outcomeOf(answer.data).code) < 0
          ? onError(tag, answer.data)
          : fail(tag, answer, onError, isSilent);
      }
      case 400:
        return onError(tag, answer.data);
      case 401:
        if (isSession(tag, getState())) return tellSessionExpired();
        // A guest has no session that could expire, and none to leave.
        return fail(tag, answer, onError, isSilent);
      case 402:
        return readUnknownName(tag, answer, onSuccess as OnSuccess<unknown>);
      case 403:
        return readForbidden(tag, answer, onError);
      case 404:
        return onError(tag, answer);
      default:
        return fail(tag, answer, onError, isSilent);
    }
  };
