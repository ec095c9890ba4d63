import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

const SIZE = 35;

const Star = ({ isFilled }: { isFilled: boolean }) => (
  <Svg aria-hidden height={SIZE} viewBox="0 0 24 24" width={SIZE}>
    <Path
      d="M12 2.6L14.8 8.8L21.5 9.5L16.5 14L17.9 20.6L12 17.2L6.1 20.6L7.5 14L2.5 9.5L9.2 8.8Z"
      fill={isFilled ? Colors.second : 'none'}
      stroke={isFilled ? TextColors.accent : TextColors.quiet}
      strokeLinejoin="round"
    />
  </Svg>
);

type StarsProps = {
  /** Number of filled stars. */
  filled: number;
  /** Number of all stars. */
  total: number;
};

const getStarsLabel = (filled: number, total: number) =>
  strings('paginator.byIndex', { currentIndex: filled, arrayLength: total });
const getNumbersUpTo = (total: number) => Array.from({ length: total }, (_, index) => index + 1);

/** Displays a score. */
export const StarScore = ({ filled, total }: StarsProps) => (
  <View accessible aria-label={getStarsLabel(filled, total)} accessibilityRole="image" style={styles.row}>
    {getNumbersUpTo(total).map((count) => (
      <View key={count} style={styles.star}>
        <Star isFilled={count <= filled} />
      </View>
    ))}
  </View>
);

type StarPickerProps = StarsProps & {
  /** The question, for screen readers. */
  name: string | undefined;
  onChoose: (count: number) => void;
};

/** Lets the customer choose a score. */
export const StarPicker = ({ filled, total, name, onChoose }: StarPickerProps) => (
  <View accessibilityRole="radiogroup" aria-label={name} style={styles.row}>
    {getNumbersUpTo(total).map((count) => (
      <Touchable
        accessibilityRole="radio"
        aria-checked={count === filled}
        aria-label={getStarsLabel(count, total)}
        key={count}
        onPress={() => onChoose(count)}
        style={styles.star}
      >
        <Star isFilled={count <= filled} />
      </Touchable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  star: { alignItems: 'center', justifyContent: 'center', width: TOUCH_SIZE + 4, height: TOUCH_SIZE },
});
