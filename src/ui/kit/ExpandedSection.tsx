import { type ReactNode, useRef } from 'react';
import { type StyleProp, View, type ViewStyle, type ViewInstance } from 'react-native';

type ExpandedSectionProps = {
  /**
   * Function that scrolls the list to this section, from `useScrollToExpanded`. Without it, the list doesn't scroll.
   */
  reveal?: (view: ViewInstance | null) => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** Expanded part of a list entry. Scrolls into view when it appears, and when its size changes. */
export function ExpandedSection({ reveal, children, style }: ExpandedSectionProps) {
  const view = useRef<ViewInstance>(null);
  return (
    <View collapsable={false} onLayout={() => reveal?.(view.current)} ref={view} style={style}>
      {children}
    </View>
  );
}
