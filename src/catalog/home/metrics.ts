import { Platform, StyleSheet } from 'react-native';
import { Style } from '@/ui/theme';

/** The height of a banner, and of the customer's card among them. */
export const BANNER_HEIGHT = Math.round(Style.DEVICE_HEIGHT / (Platform.OS === 'ios' ? 3.4 : 3.2));

/** The room that a row of the home takes, whether it has come or not. */
export const Rows = StyleSheet.create({
  banner: { height: BANNER_HEIGHT, marginVertical: 4 },
  title: {
    marginTop: Style.PADDING,
    marginBottom: Style.PADDING_LESS7,
    marginHorizontal: Style.PADDING,
    lineHeight: 1.25 * Style.FONT_SIZE_TITLE,
  },
  products: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 4 },
});
