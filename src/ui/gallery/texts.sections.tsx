/*
 * Lists the text components of the kit with short, long and missing content, so that wrapping,
 * cutting and optional parts can be compared by eye. The elements are created once, when the
 * module loads, and the calls of `strings` written here run at that moment, not at each render.
 * Handlers do nothing, since only the look matters.
 */
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { Breadcrumb, HeaderSubtitle, NoData, ScreenHeader, Step, TitleMyAccount, VemoSpacer, VemoText } from '@/ui/kit';
import { SectionTitle } from '@/ui/kit/SectionTitle';
import type { GallerySection } from './Section';

/**
 * Long enough to wrap on a phone. Examples that have to exceed a line limit use it twice in a row:
 * `VemoText` with at most two lines, and the name in the last `Breadcrumb`.
 */
const LONG = 'Declaro que he leído y acepto las condiciones generales de entrega a domicilio y de recogida en tienda.';
/**
 * `Breadcrumb` requires `onPressHome` for both steps and `onPressTitleMiddle` for `Step.LAST`, so
 * the examples need a handler even though nothing is to happen.
 */
const noop = () => {};

/**
 * The `VemoText` labels name the size in use; the one labelled p passes no `size` and so shows the
 * default. In `Breadcrumb`, `Step.ONE` shows `titleMiddle` as the current page, while `Step.LAST`
 * turns it into a link and adds `newsDetailName` behind it. The limit of three lines covers the
 * whole path, including the home link, so in the longest example the end of the name is cut.
 * `NoData` gets the same height of 120 for both texts, which makes the short and the long one
 * comparable.
 */
export const sections: GallerySection[] = [
  {
    title: 'VemoText',
    examples: [
      {
        caption: 'sizes',
        element: (
          <>
            <VemoText size="h1">h1</VemoText>
            <VemoText size="h2">h2 {strings('title.home')}</VemoText>
            <VemoText size="h3">h3 {strings('title.home')}</VemoText>
            <VemoText size="h4">h4 {strings('title.home')}</VemoText>
            <VemoText size="h5">h5 {strings('title.home')}</VemoText>
            <VemoText>p {strings('title.home')}</VemoText>
            <VemoText size="small">small {strings('title.home')}</VemoText>
            <VemoText size="smaller">smaller {strings('title.home')}</VemoText>
            <VemoText size="smallest">smallest {strings('title.home')}</VemoText>
            <VemoText size="tiny">tiny {strings('title.home')}</VemoText>
          </>
        ),
      },
      {
        caption: 'alignments, weight, color, underline, two lines at most',
        element: (
          <>
            <VemoText alignLeft>alignLeft</VemoText>
            <VemoText center>center</VemoText>
            <VemoText alignRight>alignRight</VemoText>
            <VemoText justifyText>{LONG}</VemoText>
            <VemoText color={Colors.primary} fontWeight="700" underline>
              {strings('button.seeDetail')}
            </VemoText>
            <VemoText numberOfLines={2}>
              {LONG} {LONG}
            </VemoText>
          </>
        ),
      },
    ],
  },
  {
    title: 'VemoSpacer',
    examples: [
      {
        caption: 'a line; a thick grey line',
        element: (
          <>
            <VemoText>{strings('title.home')}</VemoText>
            <VemoSpacer border />
            <VemoText>{strings('title.home')}</VemoText>
            <VemoSpacer border borderColor={Colors.lightGrey} borderSize={3} size={0.5} />
          </>
        ),
      },
    ],
  },
  {
    title: 'Titles',
    examples: [
      { caption: 'ScreenHeader', element: <ScreenHeader title={strings('title.myCoupons')} /> },
      { caption: 'ScreenHeader, long', element: <ScreenHeader title={strings('title.introduceYourPostalCode')} /> },
      {
        caption: 'TitleMyAccount',
        element: <TitleMyAccount containerStyle={{ width: '100%' }} title={strings('title.myAddresses')} />,
      },
      {
        caption: 'SectionTitle, both',
        element: <SectionTitle subtitle={strings('title.myAddresses')} title={strings('title.onlineShopping')} />,
      },
      { caption: 'SectionTitle, subtitle alone', element: <SectionTitle subtitle={strings('title.myAddresses')} /> },
      {
        caption: 'HeaderSubtitle',
        element: <HeaderSubtitle subTitle={strings('title.myCoupons')} subTitleExtraData="1.250" />,
      },
    ],
  },
  {
    title: 'Breadcrumb',
    examples: [
      {
        caption: 'first step',
        element: <Breadcrumb onPressHome={noop} step={Step.ONE} titleMiddle={strings('title.recipes')} />,
      },
      {
        caption: 'last step',
        element: (
          <Breadcrumb
            newsDetailName="Ofertas de verano"
            onPressHome={noop}
            onPressTitleMiddle={noop}
            step={Step.LAST}
            titleMiddle={strings('title.news')}
          />
        ),
      },
      {
        caption: 'longer than three lines',
        element: (
          <Breadcrumb
            newsDetailName={`${LONG} ${LONG}`}
            onPressHome={noop}
            onPressTitleMiddle={noop}
            step={Step.LAST}
            titleMiddle={strings('title.news')}
          />
        ),
      },
    ],
  },
  {
    title: 'NoData',
    examples: [
      { caption: 'short', element: <NoData>{strings('coupon.emptyListEnable')}</NoData>, height: 120 },
      { caption: 'long', element: <NoData>{LONG}</NoData>, height: 120 },
    ],
  },
];
