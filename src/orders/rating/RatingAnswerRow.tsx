/*
 * Draws one question as a heading, with stars for the score and the comment below, leaving out
 * what wasn't given. A rate of '0' hides the stars altogether.
 */
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import type { RatingResult } from './rating.state';
import { StarScore } from './Stars';

/** A question with the customer's answer. */
export function RatingAnswerRow({ result: { question_text, rate = '', comment } }: { result: RatingResult }) {
  // One star per configured score, so five scores give five stars. The total is 0 as long as no
  // scores are in the store.
  const total = useAppSelector(({ AppReducer }) => AppReducer.dataRatingScores?.length ?? 0);
  return (
    <View style={styles.row}>
      <VemoText accessibilityRole="header" center color={TextColors.accent} fontWeight="600" size="h5">
        {question_text}
      </VemoText>
      {rate === '0' ? null : <StarScore filled={Number(rate)} total={total} />}
      {comment ? <VemoText center>{comment}</VemoText> : null}
    </View>
  );
}

const styles = StyleSheet.create({ row: { gap: Style.PADDING_LESS7, padding: Style.PADDING } });
