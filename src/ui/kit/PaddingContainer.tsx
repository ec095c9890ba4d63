/*
 * Wraps children in a `View` with adjustable padding; in a parent 400 points wide, the default
 * adds 20 on each side. `containerStyles` comes last and overrides both padding props.
 */
import type { ReactNode } from 'react';
import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';

type PaddingContainerProps = {
  children?: ReactNode;
  paddingHorizontal?: DimensionValue;
  paddingVertical?: DimensionValue;
  containerStyles?: StyleProp<ViewStyle>;
};

/** View with horizontal padding, by default 5 % of the width. */
export const PaddingContainer = ({
  children,
  paddingHorizontal = '5%',
  paddingVertical,
  containerStyles,
}: PaddingContainerProps) => <View style={[{ paddingHorizontal, paddingVertical }, containerStyles]}>{children}</View>;
