/*
 * Leads the customer through the questions about a purchase, one page at a time, and posts the
 * answers after the last one. The answers and the error of the last validation live in the
 * RatingReducer, while the page number is local, so going back finds the earlier answers. Each
 * step forward validates the current page first. Screenshot protection lasts as long as the
 * component is mounted.
 */
import { useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { LightBoxRGPD } from '@/account/consent/rgpd.rules';
import type { Id } from '@/api/parser';
import { RouteManager } from '@/app/router/RouteManager';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useShowResult } from '@/app/router/useShowResult';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { protectFromScreenshots } from '@/platform/screenshots';
import { FormPage } from '@/ui/forms/FormPage';
import { ScrollToFieldContext } from '@/ui/forms/useScrollToError';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { isAnswerMissing } from './questionnaire.rules';
import { apiPostRatingPurchase, checkErrorFormRating } from './rating.actions';
import { type RatingQuestion, setStateRating, setStateRatingArray } from './rating.state';
import { RatingQuestionForm } from './RatingQuestionForm';

/** Shows the privacy notice after a screenshot, which may contain photos of employees. */
const showPrivacyNotice = () =>
  RouteManager.route(RouteManager.lightBoxRGPD, { typeRGPD: LightBoxRGPD.EMPLOYEE, type: 'replace' });

/**
 * Mounted anew for each page because of its key, which is what makes the effect below run again
 * for the next question.
 */
function QuestionPage({ question, page }: { question: RatingQuestion; page: number }) {
  const dispatch = useAppDispatch();
  const answers = useAppSelector(({ RatingReducer }) => RatingReducer);
  // The view is marked as not collapsable, since React Native may otherwise drop a plain wrapper
  // and leave nothing to scroll to.
  const frame = useRef<ViewInstance>(null);
  const scrollTo = useContext(ScrollToFieldContext);
  // Scroll to the top: the customer may have scrolled down in the previous question.
  useEffect(() => {
    if (frame.current) scrollTo(frame.current);
  }, [scrollTo]);
  // The page changes without a new screen, so the new question is passed on as a message for
  // screen readers.
  useScreenReaderMessage(question.question);
  return (
    <View collapsable={false} ref={frame}>
      <RatingQuestionForm
        checkBoxRate={answers.checkBoxRate[page] ?? ''}
        comments={answers.comments[page] ?? ''}
        error={answers.error}
        isAnswerMissing={isAnswerMissing(answers, page)}
        onValueChange={(answer) => dispatch(setStateRatingArray(answer))}
        page={page}
        question={question}
      />
    </View>
  );
}

/**
 * The page counts from 0 and the label from 1: page 0 of 3 is read as the first of three, and the
 * first dot is filled. To a screen reader the row is one image rather than a series of dots.
 */
const Dots = ({ page, total }: { page: number; total: number }) => (
  <View
    accessible
    aria-label={strings('paginator.byIndex', { currentIndex: page + 1, arrayLength: total })}
    accessibilityRole="image"
    style={styles.dots}
  >
    {Array.from({ length: total }, (_, index) => (
      <View key={index} style={[styles.dot, index === page && styles.current]} />
    ))}
  </View>
);

/** Questions about a purchase, one per page. */
export function RatingPages({ purchaseId }: { purchaseId: Id }) {
  const dispatch = useAppDispatch();
  const showResult = useShowResult(() => RouteManager.route(RouteManager.ratingResult, { type: 'replace' }));
  const isLarge = useIsLargeText();
  const answers = useAppSelector(({ RatingReducer }) => RatingReducer);
  const [page, setPage] = useState(0);
  const { dataRating: questions, isLoadingButton } = answers;
  const question = questions[page];
  // With 3 questions, page 2 is the last. With none, the comparison is with -1 and stays false.
  const isLast = page === questions.length - 1;

  // The returned function becomes the cleanup of the effect and lifts the protection when the
  // pages are closed.
  useEffect(() => protectFromScreenshots(showPrivacyNotice), []);

  // The error must go before the page changes. An unanswered question counts as wrong while any
  // error is set, so the next one would appear in red before the customer could answer it.
  const openPage = (next: number) => {
    dispatch(setStateRating({ prop: 'error', value: null }));
    setPage(next);
  };
  // A truthy check means that the current page lacks an answer, and the customer stays on it.
  // Otherwise the next page opens or, on the last one, the answers to all pages are posted
  // together. If the post fails, the last page stays open.
  const submitPage = async () => {
    if (dispatch(checkErrorFormRating(answers, page))) return;
    if (!isLast) openPage(page + 1);
    else if (await dispatch(apiPostRatingPurchase(answers, purchaseId))) showResult();
  };
  // The question and the forward button are keyed by page, so neither carries its internal state
  // over to the next page.
  return (
    <FormPage>
      {question ? <QuestionPage key={page} page={page} question={question} /> : null}
      <View style={styles.foot}>
        <Dots page={page} total={questions.length} />
        <View style={[styles.buttons, isLarge && styles.stacked]}>
          <View style={!isLarge && styles.share}>
            <VemoButton
              buttonText={strings('button.back')}
              disabled={page === 0}
              onPress={() => openPage(page - 1)}
              type={ButtonType.OUTLINED}
            />
          </View>
          <View style={!isLarge && styles.share}>
            <VemoButton
              buttonText={strings(isLast ? 'button.send' : 'button.next')}
              key={page}
              loading={isLoadingButton}
              onPress={() => void submitPage()}
            />
          </View>
        </View>
      </View>
    </FormPage>
  );
}

/**
 * Half of it is the corner radius, which makes each dot a circle, and also the gap between the
 * dots: 6 for a size of 12.
 */
const DOT_SIZE = 12;

/**
 * With large text the buttons are stacked in reverse, which puts the forward button above the back
 * button. Otherwise they share the row in equal parts.
 */
const styles = StyleSheet.create({
  foot: { flexGrow: 1, justifyContent: 'flex-end', gap: Style.PADDING },
  dots: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: DOT_SIZE / 2 },
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderWidth: 1,
    borderRadius: DOT_SIZE / 2,
    borderColor: TextColors.accent,
  },
  current: { backgroundColor: Colors.second },
  buttons: { flexDirection: 'row', gap: Style.PADDING },
  stacked: { flexDirection: 'column-reverse' },
  share: { flex: 1 },
});
