/*
 * Shows the rewards with checkboxes and keeps the remaining points in step with the selection.
 * Mounting the section runs `loadRewards`, which puts points and rewards into the checkout state,
 * from where the components read them. A press dispatches `toggleReward`, which stores the new
 * selection and recalculates `totalVemitosUpdated`. Each item compares its own price with that
 * shared number, so one press can enable or disable the other checkboxes.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { StepTitle } from '@/checkout/shipping/StepTitle';
import { ExpiringPoints } from '@/loyalty/vemitos/ExpiringPoints';
import { Loading } from '@/ui/kit/Loading';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { SimpleCheckbox } from '@/ui/kit/SimpleCheckbox';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { loadRewards, toggleReward } from './rewardsSelection.actions';
import { type Reward, isRewardSelected, subtractPoints, replaceVemitosQty } from './rewards.rules';

/** Checkbox of a reward. Shows how many points it costs, and how many are missing. */
function VemitoToSelectItem({ reward }: { reward: Reward }) {
  const dispatch = useAppDispatch();
  const texts = useAppSelector(({ AppReducer }) => AppReducer.rewardText);
  const isActive = useAppSelector(({ CheckoutReducer }) =>
    isRewardSelected(reward, CheckoutReducer.rewardsCurrentSelection),
  );
  // Price minus remaining points: above zero is the shortfall, zero or less means affordable. With
  // 100 points left, a price of 150 gives 50 and a price of 80 gives −20.
  const missing = useAppSelector(({ CheckoutReducer }) =>
    subtractPoints(reward.vemitos_qty ?? 0, CheckoutReducer.totalVemitosUpdated),
  );
  // A selected reward stays enabled even if the remaining points are below its price, because its
  // own price is already subtracted. Otherwise the customer couldn't deselect it.
  const isDisabled = !isActive && missing > 0;
  return (
    <SimpleCheckbox
      isActive={isActive}
      isDisabled={isDisabled}
      onPressCheckbox={() => dispatch(toggleReward(reward))}
      title={reward.name}
    >
      <VemoText color={isDisabled ? TextColors.quiet : undefined} size="small">
        {replaceVemitosQty({ qty: reward.vemitos_qty, textToReplace: texts?.reward_value_text })}
        {isDisabled ? (
          <VemoText color={TextColors.accent} size="small">
            {` · ${replaceVemitosQty({ qty: missing, textToReplace: texts?.missing_digits_text })}`}
          </VemoText>
        ) : null}
      </VemoText>
    </SimpleCheckbox>
  );
}

/** Lists the rewards, also those for which the customer has too few points. */
function RewardsSection() {
  const texts = useAppSelector(({ AppReducer }) => AppReducer.rewardText);
  const { rewards, totalVemitosUpdated: qty } = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  const earned = useAppSelector(({ CartReducer }) => CartReducer.cart?.total_vemitos_qty);
  const loading = useLoad(loadRewards);
  const { isLoading } = loading;
  // Starts with the current value, so the first render doesn't ask for a second load on top of the
  // one by `useLoad`.
  const [earnedBefore, setEarnedBefore] = useState(earned);
  // Only a different number of earned points counts. Storing the new value makes this condition
  // false in the next render, which keeps it from repeating.
  if (earned !== earnedBefore) {
    // The cart has changed, for example on another device.
    setEarnedBefore(earned);
    loading.onRetry();
  }

  const title = <StepTitle title={texts?.main_title} />;
  // Has to come before the check for an empty list, or a failed first load would show an empty
  // area without a retry. It also replaces rewards that were loaded earlier.
  if (loading.failure) {
    return (
      <>
        {title}
        <LoadStatus {...loading} isInline />
      </>
    );
  }
  // Without rewards there is no title either: the area keeps a fixed height while loading and
  // collapses if the loaded list is empty.
  if (rewards.length === 0) {
    return (
      <View style={isLoading && styles.loading}>
        <Loading visible={isLoading} />
      </View>
    );
  }
  // The cart may already have loaded the rewards. Keep them visible during a refetch.
  return (
    <View aria-busy={isLoading} pointerEvents={isLoading ? 'none' : 'auto'}>
      <View style={[styles.rewards, isLoading && styles.old]}>
        {title}
        <ExpiringPoints block={texts?.cms_block_id} linkText={texts?.text_url} text={texts?.text_to_expire} />
        <VemoText color={TextColors.accent} fontWeight="600">
          {strings('checkout.rewards.available', { qty })}
        </VemoText>
        {rewards.map((reward) => (
          <VemitoToSelectItem key={reward.id} reward={reward} />
        ))}
      </View>
      <Loading visible={isLoading} />
    </View>
  );
}

/** Lets the customer spend points, if the configuration enables it. */
export const PaymentRewardsSelection = () =>
  useAppSelector(({ AppReducer }) => AppReducer.vemitosAccumulatedEnabled) ? <RewardsSection /> : null;

const styles = StyleSheet.create({
  loading: { height: 200 },
  rewards: { gap: 4, paddingBottom: Style.PADDING_LESS5 },
  old: { opacity: 0.3 },
});
