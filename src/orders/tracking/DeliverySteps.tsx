import { Image, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TrackingStatusHelper } from './trackingStatus.rules';

type StepState = 'finished' | 'current' | 'unfinished';

const getStepState = (step: number, current: number): StepState => {
  if (step === current) return 'current';
  return step < current ? 'finished' : 'unfinished';
};

function Step({ label, state, isLast }: { label?: string; state: StepState; isLast: boolean }) {
  const isCurrent = state === 'current';
  return (
    <View
      accessibilityState={{ selected: isCurrent }}
      accessible
      aria-current={isCurrent ? 'step' : undefined}
      style={styles.step}
    >
      <View style={styles.column}>
        {state === 'finished' ? (
          <Image resizeMode="contain" source={localAssets.icOk} style={styles.finished} />
        ) : (
          <View style={styles[state]}>{isCurrent && <View style={styles.core} />}</View>
        )}
        {!isLast && <View style={[styles.line, state === 'finished' && styles.finishedLine]} />}
      </View>
      <VemoText color={Colors.black} styles={styles.label}>
        {label}
      </VemoText>
    </View>
  );
}

/** All steps of a delivery. Marks the current one. */
export function DeliverySteps({ status }: { status: string }) {
  const steps = useAppSelector(({ AppReducer }) => AppReducer.shippingStatus);
  const labels = TrackingStatusHelper.getLabelStep(steps);
  const current = TrackingStatusHelper.getCurrentStep(steps, status);
  return (
    <View>
      {labels.map((label, index) => (
        <Step isLast={index === labels.length - 1} key={index} label={label} state={getStepState(index, current)} />
      ))}
    </View>
  );
}

const CURRENT_STEP_SIZE = 28;

const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: 10 },
  column: { width: CURRENT_STEP_SIZE, alignItems: 'center' },
  finished: { width: 20, height: 20, marginVertical: 4, tintColor: Colors.primary },
  current: {
    width: CURRENT_STEP_SIZE,
    height: CURRENT_STEP_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderColor: Colors.primary,
    borderRadius: CURRENT_STEP_SIZE / 2,
  },
  core: { width: 12, height: 12, borderRadius: 6, backgroundColor: Colors.primary },
  unfinished: {
    width: 20,
    height: 20,
    marginVertical: 4,
    borderWidth: 2,
    borderColor: Colors.grayButton,
    borderRadius: 10,
  },
  line: { flexGrow: 1, width: 3, minHeight: 22, backgroundColor: Colors.lightGrey },
  finishedLine: { backgroundColor: Colors.primary },
  label: { flex: 1, paddingTop: (CURRENT_STEP_SIZE - Style.FONT_SIZE * 1.3) / 2, paddingBottom: 12 },
});
