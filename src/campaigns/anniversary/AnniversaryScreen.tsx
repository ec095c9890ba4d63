/*
 * Shows the page where customers register their campaign codes. A load for logged-in customers
 * fetches their earlier cards and extra info, while the form reads the code, its errors and the
 * loading flags from the store. Each edit is written back to the store, and submitting dispatches
 * an action without passing it the code. The campaign's configuration supplies the picture and
 * most texts, through one of two sets of functions.
 */
import { Keyboard, StyleSheet } from 'react-native';
import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import type { Load } from '@/api/useLoad';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { useParagraphAlignment } from '@/ui/kit/useParagraphAlignment';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { apiGetUnscratchedParticipations } from '../scratches/scratches.actions';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import { AnniversaryHelper } from './anniversary.rules';
import { setAnniversaryState } from './anniversary.state';
import { AnniversaryCodeBox } from './AnniversaryCodeBox';
import { registerAnniversaryCode } from './anniversaryCode.actions';
import { AnniversaryBanner } from './AnniversaryBanner';

/**
 * Both sets need the same keys, as the screen picks one and then treats them alike. The strings
 * are keys for `strings`, and the functions take the campaign's configuration.
 */
const firstCodeTexts = {
  boxTitle: 'anniversary.haveScratch',
  button: 'anniversary.registerScratch',
  header: AnniversaryHelper.getTextPromoHeader,
  picture: AnniversaryHelper.getImagePromo,
  // An empty title leaves out the heading above the footer, but not the footer.
  footerTitle: () => '',
  footer: AnniversaryHelper.getTextPromoFooter,
} as const;

const furtherCodeTexts = {
  boxTitle: 'anniversary.haveAnotherScratch',
  button: 'anniversary.registerOtherScratch',
  header: AnniversaryHelper.getTextWeeklyPromotionHeader,
  picture: AnniversaryHelper.getImageWeeklyPromo,
  footerTitle: AnniversaryHelper.getTittleWeeklyPromotion,
  footer: AnniversaryHelper.getTextWeeklyPromotionFooter,
} as const;

const refreshCustomer: Load = () => async (dispatch, getState) => {
  if (!isLoggedIn(getState())) return undefined;
  // Without the customer's earlier cards, a code that was used before would count as registered now.
  void dispatch(apiGetUnscratchedParticipations());
  // The caller gets the result of this request alone. The one above runs beside it and isn't
  // awaited.
  return dispatch(apiGetCustomerExtraInfo());
};

/**
 * Reads the code here rather than in the screen, which selects only whether there is one. A
 * further keystroke thus redraws this form without the campaign's texts and picture.
 */
function CodeForm({ boxTitle, button }: Pick<typeof firstCodeTexts | typeof furtherCodeTexts, 'boxTitle' | 'button'>) {
  const dispatch = useAppDispatch();
  const { anniversaryRascaCode, errorRasca, isLoadingPostAnniversaryRasca } = useAppSelector(
    ({ AnniversaryReducer }) => AnniversaryReducer,
  );
  // This `isLoading` is about the extra info, which includes the history. While only that loads,
  // the button is busy but the customer can already type.
  const { anniversaryHistory, isLoading } = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer);
  const submit = () => {
    Keyboard.dismiss();
    void dispatch(registerAnniversaryCode());
  };
  return (
    <AnniversaryCodeBox
      buttonText={strings(button)}
      code={anniversaryRascaCode}
      error={errorRasca}
      history={anniversaryHistory}
      isBusy={isLoadingPostAnniversaryRasca || isLoading}
      isSending={isLoadingPostAnniversaryRasca}
      onChange={(value) => dispatch(setAnniversaryState({ prop: 'anniversaryRascaCode', value }))}
      onSubmit={submit}
      title={strings(boxTitle)}
    />
  );
}

type AnniversaryScreenProps = {
  firstRasca?: boolean;
  /** True if the page says that the previous code was accepted. */
  showTitle?: boolean;
};

/** Registers codes of the anniversary campaign. The texts differ for the first code and further ones. */
export function AnniversaryScreen({ firstRasca = false, showTitle = false }: AnniversaryScreenProps) {
  const campaign = useAnniversaryConfig();
  const justified = useParagraphAlignment();
  // The title is about the previous code.
  const hasNextCode = useAppSelector(({ AnniversaryReducer }) => AnniversaryReducer.anniversaryRascaCode !== '');
  // With `showTitle` and an empty code, the message shows. Typing "A" makes `hasNextCode` true and
  // removes it, and deleting the "A" brings it back. On the page for the first code it never
  // shows.
  const title = showTitle && !firstRasca && !hasNextCode ? strings('anniversary.registeredTicket') : undefined;
  useLoadOnFocus(refreshCustomer);
  useScreenReaderMessage(title);

  // What remains in `texts` are the four functions called below. An empty result leaves out its
  // part of the page, and a footer's title needs a footer to show.
  const { boxTitle, button, ...texts } = firstRasca ? firstCodeTexts : furtherCodeTexts;
  const header = texts.header(campaign);
  const picture = texts.picture(campaign);
  const footer = texts.footer(campaign);
  const footerTitle = texts.footerTitle(campaign);
  return (
    <FormPage>
      <AnniversaryBanner title={title} />
      {header ? <VemoText styles={[justified, styles.text]}>{header}</VemoText> : null}
      <CodeForm boxTitle={boxTitle} button={button} />
      {picture ? <AsyncImage placeholderColor="transparent" source={{ uri: picture }} style={styles.picture} /> : null}
      {footer && footerTitle ? (
        <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="700" size="h5">
          {footerTitle}
        </VemoText>
      ) : null}
      {footer ? <VemoText styles={justified}>{footer}</VemoText> : null}
    </FormPage>
  );
}

/**
 * The picture's height comes from the screen and not from the image: on a screen 800 high, it is
 * 504.
 */
const styles = StyleSheet.create({
  text: { marginVertical: Style.PADDING },
  picture: { width: '100%', height: 0.63 * Style.DEVICE_HEIGHT, marginVertical: Style.PADDING },
});
