import { StyleSheet, type ViewStyle } from 'react-native';
import { Colors } from './colors';

/** Background colors of product tags. Keys are the tag's text in lower case, without spaces. */
export const ColorTags: { readonly [tag: string]: ViewStyle | undefined } = StyleSheet.create({
  aniversario: { backgroundColor: '#f8bd00' },
  blackfriday: { backgroundColor: '#000000' },
  canario: { backgroundColor: '#c8b32d' },
  vemitos: { backgroundColor: Colors.primary },
  eco: { backgroundColor: Colors.primary },
  fresco: { backgroundColor: '#c8b32d' },
  gourmet: { backgroundColor: '#bd1e1e' },
  velmarket: { backgroundColor: '#77bd1e' },
  novedad: { backgroundColor: '#ed7d31' },
  singluten: { backgroundColor: '#c8b32d' },
  premium: { backgroundColor: '#000000' },
});
