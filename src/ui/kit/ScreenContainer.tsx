import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { Style } from '@/ui/theme';

type ScreenContainerProps = Pick<ViewStyle, 'justifyContent' | 'alignItems' | 'flexDirection'> & {
  children?: ReactNode;
  backgroundColor?: string;
  /** In percent of the width. */
  paddingTop?: number;
  /** In percent of the width. */
  paddingHorizontal?: number;
};

const DEFAULT_PADDING_TOP = Platform.OS === 'ios' ? 3 : 1;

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
