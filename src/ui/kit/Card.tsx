/*
 * Wraps its children in a bordered, shadowed box whose width and padding come from the theme.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Style } from '@/ui/theme';
import { createShadow } from './shadowGenerator';

/** Card with a border, almost as wide as the screen. Contains `CardSection` rows. */
export const Card = ({ children }: { children?: ReactNode }) => <View style={styles.card}>{children}</View>;

/**
 * There is no bottom border because each `CardSection` draws a line below itself; the last one
 * closes the card.
 */
const styles = StyleSheet.create({
  card: {
    width: Style.CARD_WIDTH,
    marginHorizontal: 5,
    marginTop: 10,
    paddingHorizontal: Style.CARD_PADDING_X,
    paddingVertical: Style.CARD_PADDING_Y,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderRadius: 2,
    borderColor: '#ddd',
    ...createShadow({ xOffset: 0, yOffset: 2, color: '#000000', shadowOpacity: 0.1, shadowRadius: 2, elevation: 1 }),
  },
});
