/*
 * Stands in for a map, as a scrolling list with one row per marker, in the given order. `MapView`
 * shows it on phones when a screen reader is on or maps are unavailable, and in browsers when the
 * map fails to load. A marker with `onPress` becomes a button that shows just its name, even if it
 * has a callout. Other markers become plain rows, with the callout's text below the name.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { MapProps } from './types';

/** Lists the markers of a map as text. */
export function MarkerList({ markers }: Pick<MapProps, 'markers'>) {
  // The inset pads the content, not the frame: the first row starts below the status bar, but rows
  // can scroll beneath it.
  const { top } = useSafeAreaInsets();
  return (
    <ScrollView
      contentContainerStyle={[styles.list, { paddingTop: top }]}
      keyboardShouldPersistTaps="handled"
      style={styles.place}
    >
      {markers.map(({ id, name, onPress, callout }) =>
        onPress ? (
          <Touchable accessibilityRole="button" key={id} onPress={onPress} style={styles.row}>
            <VemoText color={TextColors.accent}>{name}</VemoText>
          </Touchable>
        ) : (
          <View key={id} style={styles.row}>
            <VemoText>{name}</VemoText>
            {callout && <VemoText fontWeight="600">{callout.text}</VemoText>}
          </View>
        ),
      )}
    </ScrollView>
  );
}

/**
 * Rows have a minimum height instead of a fixed one, so long names and large text can make them
 * grow.
 */
const styles = StyleSheet.create({
  place: { flex: 1 },
  // Leaves space for the buttons that float at the right of the map.
  list: { paddingLeft: Style.PADDING, paddingRight: 2 * TOUCH_SIZE },
  row: {
    minHeight: TOUCH_SIZE,
    justifyContent: 'center',
    paddingVertical: Style.PADDING_LESS5,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayLineSoft,
  },
});
