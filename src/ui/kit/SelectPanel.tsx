import { type RefObject, useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  Modal,
  ScrollView,
  StyleSheet,
  View,
  type ViewStyle,
  type ViewInstance,
  type ScrollViewInstance,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/ui/theme/colors';
import { Backdrop } from './Backdrop';
import { cardShadow } from './shadowGenerator';
import { Touchable } from './Touchable';
import { VemoText } from './VemoText';
import { useIsSceneOnTop } from './useIsSceneOnTop';

export type SelectOption<Value> = { label: string; value: Value };

type SelectPanelProps<Value> = {
  /** Name of the select field, for screen readers. */
  name: string;
  /** Select field next to which the panel opens. */
  field: RefObject<ViewInstance | null>;
  options: readonly SelectOption<Value>[];
  chosen: SelectOption<Value> | undefined;
  /** Approximate maximum height of the options, in points: a long list ends in the middle of a row. */
  maxHeight: number;
  onSelect: (option: SelectOption<Value>) => void;
  onClose: () => void;
};

/** Overlap of panel and field, in points. */
const OVERLAP = 3.2;
const BORDER = 1;

type Bounds = { left: number; top: number; width: number; height: number };

/**
 * Places the panel below the field if it fits there, otherwise on the side with more room. Limits its height to that
 * room.
 */
export function getPanelPosition(field: Bounds, screen: Bounds, height: number): ViewStyle {
  const below = screen.top + screen.height - field.top - field.height;
  const above = field.top - screen.top;
  const isBelow = height <= below || below >= above;
  return {
    left: field.left - screen.left,
    width: field.width,
    maxHeight: Math.min(height, isBelow ? below : above) + OVERLAP,
    ...(isBelow ? { top: above + field.height - OVERLAP } : { bottom: below + field.height - OVERLAP }),
  };
}

/**
 * Returns the height of the visible part of a list. A long list is cut in the middle of a row, to show that it scrolls.
 */
export function getVisibleListHeight(listHeight: number, rows: number, maxHeight: number): number {
  const rowHeight = listHeight / rows;
  return listHeight <= maxHeight ? listHeight : (Math.floor(maxHeight / rowHeight) + 0.5) * rowHeight;
}

const measure = (view: RefObject<ViewInstance | null>, receive: (box: Bounds) => void) =>
  view.current?.measureInWindow((left, top, width, height) => receive({ left, top, width, height }));

/** Panel with the options of a select field. A tap outside closes it. */
export function SelectPanel<Value>({
  name,
  field,
  options,
  chosen,
  maxHeight,
  onSelect,
  onClose,
}: SelectPanelProps<Value>) {
  const layer = useRef<ViewInstance>(null);
  const list = useRef<ScrollViewInstance>(null);
  const listHeight = useRef(0);
  const insets = useSafeAreaInsets();
  const isSceneShown = useIsSceneOnTop();
  const [position, setPosition] = useState<ViewStyle>(styles.unmeasured);

  const updatePosition = () =>
    measure(layer, (screen) =>
      measure(field, (box) => {
        const shown = getVisibleListHeight(listHeight.current, options.length, maxHeight);
        if (shown > 0) setPosition(getPanelPosition(box, screen, shown + 2 * BORDER));
      }),
    );

  // Closes the keyboard. This may move the field, so the panel's position is updated afterwards.
  const firstUpdate = useRef(updatePosition);
  useEffect(() => {
    const listener = Keyboard.addListener('keyboardDidHide', () => firstUpdate.current());
    Keyboard.dismiss();
    return () => listener.remove();
  }, []);

  return (
    <Modal aria-label={name} animationType="none" onRequestClose={onClose} transparent visible={isSceneShown}>
      <View
        onLayout={updatePosition}
        ref={layer}
        style={[styles.layer, { marginTop: insets.top, marginBottom: insets.bottom }]}
      >
        <View accessibilityRole="radiogroup" style={[styles.panel, cardShadow, position]}>
          <ScrollView
            onContentSizeChange={(_, contentHeight) => {
              listHeight.current = contentHeight;
              updatePosition();
            }}
            contentContainerStyle={styles.list}
            ref={list}
          >
            {options.map((option, position) => {
              const isChosen = chosen !== undefined && option.value === chosen.value;
              return (
                <Touchable
                  accessibilityRole="radio"
                  aria-checked={isChosen}
                  key={position}
                  onLayout={({ nativeEvent }) =>
                    isChosen && list.current?.scrollTo({ y: nativeEvent.layout.y, animated: false })
                  }
                  onPress={() => onSelect(option)}
                  style={[styles.option, isChosen && styles.chosen]}
                >
                  <VemoText>{option.label}</VemoText>
                </Touchable>
              );
            })}
          </ScrollView>
        </View>
        {/* The backdrop comes after the panel, because the first control gets the focus. */}
        <Backdrop onPress={onClose} style={StyleSheet.absoluteFill} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  unmeasured: { opacity: 0 },
  panel: {
    position: 'absolute',
    zIndex: 1,
    borderWidth: BORDER,
    borderColor: Colors.black,
    borderBottomLeftRadius: 5,
    borderBottomRightRadius: 5,
    backgroundColor: Colors.white,
  },
  list: { paddingVertical: 10 },
  option: { marginHorizontal: 10, paddingHorizontal: 10, paddingVertical: 20 },
  chosen: { borderRadius: 5, backgroundColor: Colors.lightGreenRaffle },
});
