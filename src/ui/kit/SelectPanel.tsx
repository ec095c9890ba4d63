import { type RefObject, useRef, useState } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { cardShadow } from './shadowGenerator';
import { Touchable } from './Touchable';
import { VemoText } from './VemoText';

export type SelectOption<Value> = { label: string; value: Value };

type SelectPanelProps<Value> = {
  /** The field that the panel hangs on. */
  field: RefObject<View | null>;
  options: readonly SelectOption<Value>[];
  chosen: SelectOption<Value> | undefined;
  height: number;
  onSelect: (option: SelectOption<Value>) => void;
  onClose: () => void;
};

/** How far the panel reaches over the field's edge. */
const OVERLAP = 3.2;

type Edges = { top: number; height: number };

/** Under the field, or over it where there is no room. */
function besideField(field: Edges, layer: Edges, panelHeight: number): ViewStyle {
  const top = field.top - layer.top;
  const bottom = top + field.height;
  return bottom + panelHeight <= layer.height || top < panelHeight
    ? { top: bottom - OVERLAP }
    : { bottom: layer.height - top - OVERLAP };
}

const measure = (view: RefObject<View | null>, receive: (edges: Edges) => void) =>
  view.current?.measureInWindow((_x, top, _width, height) => receive({ top, height }));

/** The open options of a select field; a tap beside them closes it. */
export function SelectPanel<Value>({ field, options, chosen, height, onSelect, onClose }: SelectPanelProps<Value>) {
  const layer = useRef<View>(null);
  const list = useRef<ScrollView>(null);
  const [place, setPlace] = useState<ViewStyle>(styles.unplaced);

  const putInPlace = () =>
    measure(layer, (layerEdges) =>
      measure(field, (fieldEdges) => setPlace(besideField(fieldEdges, layerEdges, height))),
    );

  return (
    <Modal animationType="none" onRequestClose={onClose} transparent visible>
      <View onLayout={putInPlace} ref={layer} style={styles.layer}>
        <View accessibilityRole="radiogroup" style={[styles.panel, cardShadow, { maxHeight: height }, place]}>
          <ScrollView ref={list}>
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
        {/* Behind the panel, but after it: the focus goes to what comes first. */}
        <Pressable aria-hidden onPress={onClose} style={StyleSheet.absoluteFill} tabIndex={-1} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  unplaced: { top: 0, opacity: 0 },
  panel: {
    position: 'absolute',
    zIndex: 1,
    left: '5%',
    width: '90%',
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: Colors.black,
    borderBottomLeftRadius: 5,
    borderBottomRightRadius: 5,
    backgroundColor: Colors.white,
  },
  option: { marginHorizontal: 10, paddingHorizontal: 10, paddingVertical: 20 },
  chosen: { borderRadius: 5, backgroundColor: Colors.lightGreenRaffle },
});
