import { type ReactNode, useRef } from 'react';
import { type StyleProp, View, type ViewStyle, type ViewInstance } from 'react-native';

type ExpandedSectionProps = {
  /** Brings it into sight: what `useScrollToExpanded` gives. Without it, the list stays where it is. */
  reveal?: (view: ViewInstance | null) => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** A part of a list that comes into sight as soon as it is there, and each time that it grows. */
export function ExpandedSection({ reveal, children, style }: ExpandedSectionProps) {
  const view = useRef<ViewInstance>(null);
  return (
    <View collapsable={false} onLayout={() => reveal?.(view.current)} ref={view} style={style}>
      {children}
    </View>
  );
}
