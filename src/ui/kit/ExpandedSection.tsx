import { type ReactNode, useRef } from 'react';
import { type StyleProp, View, type ViewStyle, type ViewInstance } from 'react-native';

type ExpandedSectionProps = {
  /** Scrolls to this section. By default, nothing scrolls. */
  reveal?: (view: ViewInstance | null) => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/**
 * Container that scrolls into view when it appears, and when its layout changes. Set `reveal` only while it is
 * expanded.
 */
export function ExpandedSection({ reveal, children, style }: ExpandedSectionProps) {
  const view = useRef<ViewInstance>(null);
  return (
    <View collapsable={false} onLayout={() => reveal?.(view.current)} ref={view} style={style}>
      {children}
    </View>
  );
}
