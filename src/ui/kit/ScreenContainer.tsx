import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { Style } from '@/ui/theme';

type ScreenContainerProps = Pick<ViewStyle, 'justifyContent' | 'alignItems' | 'flexDirection'> & {
  children?: ReactNode;
  backgroundColor?: string;
  /** Top padding in percent of the width. Default: 3 on iOS, otherwise 1. */
  paddingTop?: number;
  /** Left and right padding in percent of the width. Default: 6.4 on most phones. */
  paddingHorizontal?: number;
};

const DEFAULT_PADDING_TOP = Platform.OS === 'ios' ? 3 : 1;

/** View that fills its parent, with padding and a white background. */
export const ScreenContainer = ({
  children,
  backgroundColor = '#ffff',
  paddingTop = 0,
  paddingHorizontal = Style.PADDING_LESS4,
  ...layout
}: ScreenContainerProps) => (
  <View
    style={[
      styles.screen,
      {
        paddingTop: `${paddingTop || DEFAULT_PADDING_TOP}%`,
        paddingHorizontal: `${paddingHorizontal}%`,
        ...layout,
      },
      backgroundColor ? { backgroundColor } : undefined,
    ]}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({ screen: { width: '100%', height: '100%' } });
