/*
 * Keeps the results that count as answered and draws one row for each, while LoadedList receives
 * the load state and the text for an empty list. Rows are keyed by their position after filtering,
 * so a key doesn't identify a particular question.
 */
import { LoadedList } from '@/ui/kit/LoadedList';
import type { useLoad } from '@/api/useLoad';
import { strings } from '@/ui/texts';
import { isAnswered } from './questionnaire.rules';
import type { RatingResult } from './rating.state';
import { RatingAnswerRow } from './RatingAnswerRow';

type RatingAnswerListProps = { results: RatingResult[]; loading: ReturnType<typeof useLoad> };

/** List of the customer's answers. */
export const RatingAnswerList = ({ results, loading }: RatingAnswerListProps) => (
  <LoadedList
    data={results.filter(isAnswered)}
    empty={strings('rating.emptyList')}
    keyExtractor={(_, index) => String(index)}
    loading={loading}
    renderItem={({ item }) => <RatingAnswerRow result={item} />}
  />
);
