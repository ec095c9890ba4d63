import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

const SIZE = 35;

const Star = ({ isLit }: { isLit: boolean }) => (
  <Svg aria-hidden height={SIZE} viewBox="0 0 24 24" width={SIZE}>
    <Path
      d="M12 2.6L14.8 8.8L21.5 9.5L16.5 14L17.9 20.6L12 17.2L6.1 20.6L7.5 14L2.5 9.5L9.2 8.8Z"
      fill={isLit ? Colors.second : 'none'}
      stroke={isLit ? TextColors.accent : TextColors.quiet}
      strokeLinejoin="round"
    />
  </Svg>
);

type StarsProps = {
  /** Number of filled stars. */
  lit: number;
  /** Number of all stars. */
  total: number;
};

const nameOf = (lit: number, total: number) => strings('paginator.byIndex', { currentIndex: lit, arrayLength: total });
const countTo = (total: number) => Array.from({ length: total }, (_, index) => index + 1);

/** Displays a score. */
export const Stars = ({ lit, total }: StarsProps) => (
  <View accessible aria-label={nameOf(lit, total)} accessibilityRole="image" style={styles.row}>
    {countTo(total).map((count) => (
      <View key={count} style={styles.star}>
        <Star isLit={count <= lit} />
      </View>
    ))}
  </View>
);

type StarChoiceProps = StarsProps & {
  /** The question, for screen readers. */
  name: string | undefined;
  onChoose: (count: number) => void;
};

/** Lets the customer choose a score. */
export const StarChoice = ({ lit, total, name, onChoose }: StarChoiceProps) => (
  <View accessibilityRole="radiogroup" aria-label={name} style={styles.row}>
    {countTo(total).map((count) => (
      <Touchable
        accessibilityRole="radio"
        aria-checked={count === lit}
        aria-label={nameOf(count, total)}
        key={count}
        onPress={() => onChoose(count)}
        style={styles.star}
      >
        <Star isLit={count <= lit} />
      </Touchable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  star: { alignItems: 'center', justifyContent: 'center', width: TOUCH_SIZE + 4, height: TOUCH_SIZE },
});
