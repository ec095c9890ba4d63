import { StyleSheet, Text, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { InlineLink } from './InlineLink';

/** Position of the current page in a breadcrumb: a section (`ONE`) or a page in it (`LAST`). */
export const Step = Object.freeze({ ONE: 'ONE', LAST: 'LAST' });

type BreadcrumbProps = { titleMiddle: string; onPressHome: () => void } & (
  | { step: typeof Step.ONE }
  | {
      step: typeof Step.LAST;
      /** Title of the current page; `undefined` while it loads. */
      newsDetailName: string | undefined;
      /** Opens the section's page. */
      onPressTitleMiddle: () => void;
    }
);

const passed = [Texts.textSmall, Texts.textColorGray];
const current = [Texts.textSmall, Texts.textColorPrimary];

/** Breadcrumb navigation, such as "Home / News / Summer offers". */
export const Breadcrumb = (path: BreadcrumbProps) => (
  <View style={styles.row}>
    <Text numberOfLines={3} style={passed}>
      <InlineLink onPress={path.onPressHome} style={passed}>
        {strings('title.home')}
      </InlineLink>
      {' / '}
      {path.step === Step.LAST ? (
        <>
          <InlineLink onPress={path.onPressTitleMiddle} style={passed}>
            {path.titleMiddle}
          </InlineLink>
          {path.newsDetailName ? (
            <>
              {' / '}
              <Text style={current}>{path.newsDetailName}</Text>
            </>
          ) : null}
        </>
      ) : (
        <Text style={current}>{path.titleMiddle}</Text>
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
