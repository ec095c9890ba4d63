import { StyleSheet, Text, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { InlineLink } from './InlineLink';

/** Depth of the current page: a section (`ONE`), or a page of a section (`LAST`). */
export const Step = Object.freeze({ ONE: 'ONE', LAST: 'LAST' });

type BreadcrumbProps = { titleMiddle: string; onPressHome: () => void } & (
  | { step: typeof Step.ONE }
  | {
      step: typeof Step.LAST;
      /** Title of the current page; `undefined` until it is loaded. */
      newsDetailName: string | undefined;
      onPressTitleMiddle: () => void;
    }
);

const linkStyle = [Texts.textSmall, Texts.textColorGray];
const currentPageStyle = [Texts.textSmall, Texts.textColorPrimary];

/** Breadcrumb navigation, such as "Home / News / Summer offers". */
export const Breadcrumb = (path: BreadcrumbProps) => (
  <View style={styles.row}>
    <Text numberOfLines={3} style={linkStyle}>
      <InlineLink onPress={path.onPressHome} style={linkStyle}>
        {strings('title.home')}
      </InlineLink>
      {' / '}
      {path.step === Step.LAST ? (
        <>
          <InlineLink onPress={path.onPressTitleMiddle} style={linkStyle}>
            {path.titleMiddle}
          </InlineLink>
          {path.newsDetailName ? (
            <>
              {' / '}
              <Text style={currentPageStyle}>{path.newsDetailName}</Text>
            </>
          ) : null}
        </>
      ) : (
        <Text style={currentPageStyle}>{path.titleMiddle}</Text>
      )}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    width: '100%',
    minHeight: 30,
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'flex-start',
    padding: Style.PADDING_LESS8,
  },
});
