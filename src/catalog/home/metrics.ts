import { Platform, StyleSheet } from 'react-native';
import { Style } from '@/ui/theme';

/** Height of a banner and of the customer's card. */
export const HOME_BANNER_HEIGHT = Math.round(Style.DEVICE_HEIGHT / (Platform.OS === 'ios' ? 3.4 : 3.2));

/** Sizes of the home's rows and of their placeholders. */
export const rowStyles = StyleSheet.create({
  banner: { height: HOME_BANNER_HEIGHT, marginVertical: 4 },
  title: {
    marginTop: Style.PADDING,
    marginBottom: Style.PADDING_LESS7,
    marginHorizontal: Style.PADDING,
    lineHeight: 1.25 * Style.FONT_SIZE_TITLE,
  },
  products: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 4 },
});
