/*
 * Merges four styles, where later ones win: the defaults, the shadow, the layout props and finally
 * `styles`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { cardShadow } from './shadowGenerator';

/**
 * These can be passed directly as props; other style changes go through `styles`.
 */
type LayoutStyle = Pick<
  ViewStyle,
  'justifyContent' | 'alignItems' | 'flexDirection' | 'height' | 'marginTop' | 'marginBottom'
>;

type CardContainerProps = LayoutStyle & { children?: ReactNode; styles?: StyleProp<ViewStyle> };

/** White card with rounded corners and a shadow. */
export const CardContainer = ({ children, styles, ...layout }: CardContainerProps) => (
  <View style={[defaultStyles.card, cardShadow, layout, styles]}>{children}</View>
);

/**
 * Width and side margins add up to the full width: 97% + 2 × 1.5%. A `marginTop` or `marginBottom`
 * prop beats `marginVertical`, being more specific.
 */
const defaultStyles = StyleSheet.create({
  card: {
    width: '97%',
    marginHorizontal: '1.5%',
    marginVertical: 10,
    padding: '4%',
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
});
