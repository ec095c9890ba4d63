import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { LinkLegalSeparator } from '@/account/consent/rgpd.rules';
import { useAppDispatch } from '@/app/store';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { openFullScreenCmsPage } from './openCmsPage';

type LinkedTextProps = {
  text: string | null | undefined;
  /** Keys of the CMS pages that the first and the second link open. */
  pages: readonly [first: string, second?: string];
  /** Title of the screen that a link opens. */
  title: string;
  textStyle?: StyleProp<TextStyle>;
};

/** A text with links to CMS pages. */
export function LinkedText({ text, pages: [first, second = ''], title, textStyle }: LinkedTextProps) {
  const dispatch = useAppDispatch();
  return (
    <LinkLegalBySeparator
      legalText={text}
      onPressLink={() => dispatch(openFullScreenCmsPage(first, { title }))}
      onPressSecondLink={() => dispatch(openFullScreenCmsPage(second, { title }))}
      separatorEnd={LinkLegalSeparator.END}
      separatorStart={LinkLegalSeparator.START}
      textStyle={[styles.text, textStyle]}
    />
  );
}

const styles = StyleSheet.create({ text: { textAlign: 'left' } });
