/*
 * Draws the campaign's header with an optional message in a white box below the picture. With a
 * missing or empty title, it draws the header alone.
 */
import { StyleSheet } from 'react-native';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { AnniversaryHeader } from '../AnniversaryHeader';

/** Full-width header of the anniversary pages. `title` is a success message. */
export const AnniversaryBanner = ({ title }: { title?: string }) => (
  <AnniversaryHeader style={styles.band}>
    {title ? (
      <VemoText
        accessibilityRole="header"
        center
        color={Colors.primary}
        fontWeight="800"
        size="h4"
        styles={styles.title}
      >
        {title}
      </VemoText>
    ) : null}
  </AnniversaryHeader>
);

/**
 * The band reaches the edges only in a parent whose horizontal padding is `Style.PADDING`, which
 * the negative margin cancels.
 */
const styles = StyleSheet.create({
  band: { marginHorizontal: -Style.PADDING },
  title: {
    paddingHorizontal: Style.PADDING_LESS0,
    paddingVertical: Style.PADDING_LESS3,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
});
