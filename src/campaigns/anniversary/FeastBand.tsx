import { StyleSheet } from 'react-native';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Feast } from '../Feast';

/** Heads a page of the anniversary from edge to edge, with good news if there are any. */
export const FeastBand = ({ title }: { title?: string }) => (
  <Feast style={styles.band}>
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
  </Feast>
);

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
