/*
 * Shows a fixed menu of headings, each with its rows. `getSections` supplies the data,
 * `OptionsScreen` turns it into sections, and `OptionRow` draws one entry. Whether a row reacts to
 * a tap depends on its data alone: an entry with `open` becomes a button with an arrow, the others
 * stay plain.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RouteManager } from '@/app/router/RouteManager';
import { settings } from '@/platform/settings';
import { Glyph, localAssets } from '@/ui/assets';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type OptionData = {
  text: string;
  /** Called after a tap on the row. A row without this function is plain text. */
  open?: () => void;
};

/**
 * The heading and the options' texts also serve as React keys, so headings must be unique in the
 * menu, and texts within their section.
 */
type SectionData = { heading: string; options: readonly OptionData[] };

/**
 * Called on each render, so the texts are looked up then rather than once when the module loads.
 */
const getSections = (): SectionData[] => [
  {
    heading: strings('global.appName'),
    options: [
      { text: strings('drawer.vmCard', { appName: strings('global.appName') }) },
      { text: strings('drawer.employ') },
      { text: strings('drawer.news') },
      { text: strings('drawer.notices'), open: () => RouteManager.route(RouteManager.notices) },
    ],
  },
  {
    heading: strings('title.contact'),
    options: [
      { text: settings.PHONE },
      { text: strings('drawer.contact'), open: () => RouteManager.route(RouteManager.contact) },
    ],
  },
  {
    heading: strings('title.needHelp'),
    options: [
      { text: strings('drawer.freeDeliver') },
      { text: strings('drawer.howBuy') },
      { text: strings('drawer.deliveryOptions') },
    ],
  },
  {
    heading: strings('title.customerService'),
    options: [{ text: strings('drawer.privacyPolicy') }, { text: strings('drawer.cookiesPolicy') }],
  },
];

function OptionRow({ text, open }: OptionData) {
  // Shared by both kinds of row, so they differ only in the arrow and the reaction to a tap.
  const content = (
    <>
      <Image aria-hidden source={localAssets.icDefaultCategory} style={styles.picture} tintColor={Colors.black} />
      <VemoText color={TextColors.text} styles={styles.text}>
        {text}
      </VemoText>
    </>
  );
  // A plain `View` keeps screen readers from announcing a button that does nothing.
  if (!open) return <View style={styles.row}>{content}</View>;
  return (
    <Touchable accessibilityRole="button" onPress={open} style={styles.row}>
      {content}
      <Glyph color={TextColors.accent} name="arrow-right" size={12} />
    </Touchable>
  );
}

/** Menu with information and services. */
export function OptionsScreen() {
  // Height of the area at the bottom that the system may cover, such as the home indicator. As
  // padding of the content, it lets rows pass behind that area while scrolling, but the last row
  // can still be moved clear of it.
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: bottom }} style={styles.page}>
      {getSections().map(({ heading, options }) => (
        <View key={heading}>
          <View style={styles.heading}>
            <VemoText accessibilityRole="header" color={TextColors.text} fontWeight="700" size="small">
              {heading}
            </VemoText>
          </View>
          {options.map((option) => (
            <OptionRow key={option.text} {...option} />
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

/**
 * Spread into headings and rows, so that their lines have the same color where they meet.
 */
const rowBorder = { borderColor: Colors.grayLineSoft } as const;

/**
 * The picture is 50 high, like the minimum height of a row, and there is no padding on the left,
 * so it fills the row's start from edge to edge. A heading's top border and the bottom border of
 * the row above are both 1 wide; the margin of -1 puts them on top of each other, so one line
 * shows instead of two.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  heading: {
    ...rowBorder,
    minHeight: 50,
    // Overlaps the border of the row above.
    marginTop: -1,
    justifyContent: 'center',
    paddingHorizontal: Style.PADDING,
    borderTopWidth: 1,
    backgroundColor: Colors.grayCart,
  },
  row: {
    ...rowBorder,
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS5,
    paddingRight: Style.PADDING,
    borderBottomWidth: 1,
  },
  picture: { width: 50, height: 50 },
  text: { flex: 1 },
});
