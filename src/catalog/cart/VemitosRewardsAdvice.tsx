import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import {
  filterBySelectedArray,
  getRewardsText,
  getSortedAndFilteredArray,
  getVemitosText,
  splitByPoints,
} from '@/checkout/rewards/rewardsAdvice.rules';
import { type Reward, subtractPoints } from '@/checkout/rewards/rewards.rules';
import { Loading } from '@/ui/kit/Loading';
import { PaddingContainer } from '@/ui/kit/PaddingContainer';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { IconInfoWrapper, InfoWrapper } from './InfoWrapper';

/** Texts from the configuration about points and rewards. */
const useRewardTexts = () => useAppSelector(({ AppReducer }) => AppReducer.rewardText);

type AdviceProps = { lead: string; points: string; offer?: string; rewards: readonly Reward[] };

const Advice = ({ lead, points, offer = '', rewards }: AdviceProps) => (
  <InfoWrapper wrapperStyle={styles.frame}>
    <IconInfoWrapper>
      <VemoText size="small" styles={styles.text}>
        {lead}
        <VemoText color={TextColors.accent} fontWeight="600" size="small">
          {`${points}.`}
        </VemoText>
        {` ${offer} ${getRewardsText(rewards)}`}
      </VemoText>
    </IconInfoWrapper>
  </InfoWrapper>
);

type RewardsAndPointsProps = { rewards: readonly Reward[]; points: number };

function VemitosToRedeem({ rewards, points }: RewardsAndPointsProps) {
  const texts = useRewardTexts();
  const text = getVemitosText({ totalVemitos: points });
  if (!text || rewards.length === 0) return null;
  return (
    <Advice
      lead={`${strings('cart.rewards.youHave')} `}
      offer={texts?.vemitos_use_text}
      points={text}
      rewards={rewards}
    />
  );
}

/**
 * Shows how many more points the next reward needs. The configured text before the points already ends with a space.
 */
function VemitosMissingToRedeem({ rewards, points }: RewardsAndPointsProps) {
  const texts = useRewardTexts();
  const { arr, minValue } = getSortedAndFilteredArray(rewards);
  if (arr.length === 0) return null;
  const text = getVemitosText({ totalVemitos: subtractPoints(minValue, points) });
  return (
    <Advice lead={texts?.vemitos_left_text ?? ''} offer={texts?.vemitos_achieve_text} points={text} rewards={arr} />
  );
}

/**
 * Shows which rewards the customer's points pay for, and how many more points the next one needs. Rewards are chosen in
 * the checkout.
 */
export function VemitosRewardsAdvice() {
  const checkout = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  const { cart, isLoading: isCartLoading } = useAppSelector(({ CartReducer }) => CartReducer);
  const showsSelected = useAppSelector(({ AppReducer }) => AppReducer.excludeSelectedRewards);
  const { rewards, totalVemitosUpdated: points } = checkout;
  // The points are fetched after the cart, so they are outdated while the cart loads.
  const isLoading = isCartLoading || checkout.isLoadingRewards || checkout.isLoadingTotalVemitosInCheckout;
  if (!isLoading && rewards.length === 0) return null;

  const selectedArray = cart?.vemitos_rewards_quote;
  const offered = showsSelected ? rewards : filterBySelectedArray({ selectedArray, rewardsArray: rewards });
  const { vemitosToRedeem, vemitosMissingToRedeem } = splitByPoints(offered, points);
  return (
    <View style={isLoading && styles.loading}>
      <PaddingContainer containerStyles={[styles.advice, isLoading && styles.outdated]}>
        <VemitosToRedeem points={points} rewards={vemitosToRedeem} />
        <VemitosMissingToRedeem points={points} rewards={vemitosMissingToRedeem} />
      </PaddingContainer>
      <Loading visible={isLoading} />
    </View>
  );
}

const styles = StyleSheet.create({
  advice: { gap: 0.8 * Style.UNIT, paddingVertical: Style.PADDING_LESS5 },
  frame: { borderWidth: 1, borderRadius: 8, padding: Style.PADDING_LESS5 },
  text: { flex: 1 },
  // Reserves space while loading, so that the lines below move less.
  loading: { minHeight: 8 * Style.UNIT },
  outdated: { opacity: 0.3 },
});
