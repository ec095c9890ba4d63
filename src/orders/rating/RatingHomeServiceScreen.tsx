/*
 * Lets the customer rate a delivery on a single page with all its questions, or shows the answers
 * given before. Loading can take two steps: if only the purchase is known, it is loaded first, and
 * once a delivery results from it, the questions or the answers follow. Both arrive in the
 * RatingHomeServiceReducer, from which the screen decides what to draw. Sending posts that same
 * state and then replaces the form with the result screen.
 */
import { useCallback, useEffect, useLayoutEffect } from 'react';
import { Keyboard } from 'react-native';
import type { Result } from '@/api/result';
import { useLoad } from '@/api/useLoad';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { loadPurchase } from '@/app/links/purchase';
import { RouteManager } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { useShowResult } from '@/app/router/useShowResult';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import type { RatingHomeServiceParams } from '../scenes';
import { type DeliveryToRate, getDeliveryKey, getDeliveryToRate } from './delivery.rules';
import type { RatingQuestion } from './rating.state';
import { apiGetShippingRating, apiGetShippingRatingResult, apiPostShippingRating } from './ratingHomeService.actions';
import { clearDataRatingHomeService, setStateRatingHomeServiceArray } from './ratingHomeService.state';
import { RatingAnswerList } from './RatingAnswerList';
import { RatingQuestionForm } from './RatingQuestionForm';
import { useDeliveryToRate } from './useDeliveryToRate';

/**
 * Connects one question to its own entries in the store, which are kept in parallel by page, the
 * index of the question.
 */
function Question({ question, page }: { question: RatingQuestion; page: number }) {
  const dispatch = useAppDispatch();
  const checkBoxRate = useAppSelector(
    ({ RatingHomeServiceReducer }) => RatingHomeServiceReducer.checkBoxRate[page] ?? '',
  );
  const comments = useAppSelector(({ RatingHomeServiceReducer }) => RatingHomeServiceReducer.comments[page] ?? '');
  // Only a question that is marked as missing gets the error. It gets the whole object rather than
  // its own entry, because the form scrolls again when it sees a new object.
  const missing = useAppSelector(({ RatingHomeServiceReducer }) => RatingHomeServiceReducer.error);
  return (
    <RatingQuestionForm
      checkBoxRate={checkBoxRate}
      comments={comments}
      error={missing?.[page] ? missing : null}
      isAnswerMissing={checkBoxRate === '' && comments === ''}
      onValueChange={(answer) => dispatch(setStateRatingHomeServiceArray(answer))}
      page={page}
      question={question}
    />
  );
}

function QuestionnaireForm({ delivery }: { delivery: DeliveryToRate }) {
  const dispatch = useAppDispatch();
  // Replaces the questionnaire, so that going back doesn't lead to a form that was already sent.
  const showResult = useShowResult(() =>
    RouteManager.route(RouteManager.ratingHomeServiceResult, { delivery, type: 'replace' }),
  );
  const answers = useAppSelector(({ RatingHomeServiceReducer }) => RatingHomeServiceReducer);

  // The result is shown only if the post succeeds. Otherwise the form stays open with the answers,
  // which live in the store.
  const send = async () => {
    if (await dispatch(apiPostShippingRating(answers, delivery))) showResult();
  };
  return (
    <FormPage>
      {answers.dataRating.map((question, page) => (
        <Question key={question.id ?? page} page={page} question={question} />
      ))}
      <VemoButton buttonText={strings('button.send')} loading={answers.isLoadingButton} onPress={() => void send()} />
    </FormPage>
  );
}

/**
 * Stands in when neither a delivery nor a purchase is known, because the hook useLoad must be
 * called on each render and needs something to load.
 */
const loadNothing = async () => undefined;

const loadQuestionsOrAnswers =
  (delivery: DeliveryToRate): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    // Read when the load starts rather than during a render, so that it sees a purchase that was
    // loaded just before.
    const { selectShop } = getState().DigitalTicketReducer;
    const selected = getDeliveryToRate(selectShop);
    // The review flag belongs to the selected purchase, so it counts only if that purchase has the
    // same delivery key. With no selection or another delivery, the questions are fetched.
    const isRated =
      selected && getDeliveryKey(selected) === getDeliveryKey(delivery) && selectShop?.shipping_review_done;
    return dispatch(isRated ? apiGetShippingRatingResult(delivery) : apiGetShippingRating(delivery));
  };

/**
 * Questions about a delivery. If the customer has already rated it, shows the earlier answers instead. A push message can
 * open the screen before the purchase is loaded.
 */
export function RatingHomeServiceScreen({ purchase }: ScreenProps<RatingHomeServiceParams>) {
  const dispatch = useAppDispatch();
  const delivery = useDeliveryToRate(purchase);
  const hasQuestions = useAppSelector(({ RatingHomeServiceReducer }) => RatingHomeServiceReducer.dataRating.length > 0);
  // Undefined means that the store has no answers about this delivery. An empty array still counts
  // as answers and leads to the list below.
  const answers = useAppSelector(({ RatingHomeServiceReducer: { dataRatingResult, resultOf } }) =>
    delivery && resultOf === getDeliveryKey(delivery) ? dataRatingResult : undefined,
  );
  const loading = useLoad(
    useCallback(() => {
      // When the purchase has been loaded and yields a delivery, the callback changes and useLoad
      // gets the questions or answers to fetch.
      if (delivery) return loadQuestionsOrAnswers(delivery);
      return purchase ? loadPurchase(purchase) : loadNothing;
    }, [delivery, purchase]),
  );

  // Clear the questions about another delivery before they become visible.
  useLayoutEffect(() => void dispatch(clearDataRatingHomeService()), [dispatch]);
  // The cleanup also runs when the delivery changes, and it sees the delivery of its own render.
  // While that is still undefined, no event is sent.
  useEffect(
    () => () => {
      Keyboard.dismiss();
      if (delivery)
        dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventHomeDeliveryRefused, rating: delivery.id }));
    },
    [delivery, dispatch],
  );
  // Questions win over answers here, so they must be cleared on opening, or those about another
  // delivery would be shown.
  if (delivery && hasQuestions) return <QuestionnaireForm delivery={delivery} />;
  if (answers) return <RatingAnswerList loading={loading} results={answers} />;
  return <LoadStatus {...loading} empty={strings('rating.noData')} />;
}
