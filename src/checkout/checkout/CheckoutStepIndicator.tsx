import { useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { focusField } from '@/platform/focus';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { type PlainTextKey, strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors, textColorOn } from '@/ui/theme/textColors';
import { Step } from './checkout.rules';
import { setCheckoutStep } from './checkout.state';

const steps = [
  { step: Step.ONE, label: 'checkout.stepShipping' },
  { step: Step.TWO, label: 'checkout.stepPayment' },
  { step: Step.THREE, label: 'checkout.stepOrder' },
] as const satisfies readonly { step: number; label: PlainTextKey }[];

/** Limits the font size, so that the three labels fit side by side. */
const MAX_FONT_SCALE = 2;

type StepTabProps = (typeof steps)[number];

function StepTab({ step, label }: StepTabProps) {
  const dispatch = useAppDispatch();
  const checkoutStep = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.checkoutStep);
  const isLoading = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.isLoading);
  const { accent, textColor } = useStoreTheme();
  const isLarge = useIsLargeText();
  const isReached = checkoutStep >= step;
  const isCurrent = checkoutStep === step;
  const goBack = () => {
    if (isCurrent) return;
    dispatch(setCheckoutStep(step));
  };
  const tab = useRef<ViewInstance>(null);
  const wasCurrent = useRef(isCurrent);
  useEffect(() => {
    // Move the focus to the new step. It must not end up on "Continue": in the last step, that places the order.
    if (isLoading) return;
    if (isCurrent && !wasCurrent.current && tab.current) focusField(tab.current);
    wasCurrent.current = isCurrent;
  }, [isCurrent, isLoading]);
  const color = isReached ? accent : Colors.lightGrey;
  return (
    <Touchable
      accessibilityRole="button"
      aria-current={isCurrent ? 'step' : undefined}
      disabled={!isReached || isLoading}
      onPress={goBack}
      ref={tab}
      style={[styles.tab, isLarge && styles.large]}
    >
      <View style={[styles.badge, isLarge && styles.largeBadge, { backgroundColor: color }]}>
        <VemoText
          center
          color={textColorOn(color)}
          fontWeight="700"
          maxFontSizeMultiplier={MAX_FONT_SCALE}
          size="smaller"
        >
          {step}
        </VemoText>
      </View>
      <VemoText
        center={isLarge}
        color={isReached ? textColor : TextColors.quiet}
        fontWeight={isCurrent ? '700' : '400'}
        maxFontSizeMultiplier={MAX_FONT_SCALE}
        size="small"
        styles={styles.label}
      >
        {strings(label)}
      </VemoText>
    </Touchable>
  );
}

/** Shows the steps of the checkout. A tap on an earlier step returns to it. */
export const CheckoutStepIndicator = () => (
  <View style={styles.row}>
    {steps.map((tab) => (
      <StepTab {...tab} key={tab.step} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    minHeight: 50,
    paddingHorizontal: Style.PADDING_LESS8,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayLineSoft,
    backgroundColor: Colors.white,
  },
  tab: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  large: { flexBasis: 0, flexDirection: 'column', justifyContent: 'flex-start', gap: 0, paddingVertical: 4 },
  badge: { minWidth: 20, minHeight: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  largeBadge: { minWidth: 28, minHeight: 28, borderRadius: 14 },
  label: { flexShrink: 1 },
});
