import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { Backdrop } from '@/ui/kit/Backdrop';
import { useFade } from '@/ui/kit/useFade';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

const FADE = 400;
const SHOWN = 5000;

type ScheduleSheetProps = {
  /** What it is about, for screen readers. */
  news: string;
  /** It waits for something, and doesn't close by itself. */
  isBusy?: boolean;
  children: ReactNode;
};

const dialog = { role: 'dialog', 'aria-modal': true } as const;

/** News about the held hour, at the top of whatever the customer is doing. It goes by itself, or with a tap elsewhere. */
export function ScheduleSheet({ news, isBusy = false, children }: ScheduleSheetProps) {
  const { opacity, close } = useFade(FADE);
  const { top } = useSafeAreaInsets();
  const leave = useEffectEvent(() => void close());
  useScreenReaderMessage(news);
  useEffect(() => {
    if (isBusy) return undefined;
    const timer = setTimeout(() => leave(), SHOWN);
    return () => clearTimeout(timer);
  }, [isBusy]);

  return (
    <Animated.View {...dialog} aria-label={news} style={[styles.page, { opacity }]}>
      <View style={[styles.sheet, { paddingTop: top + Style.PADDING_LESS5 }]}>{children}</View>
      <Backdrop onPress={() => close()} style={styles.rest} />
    </Animated.View>
  );
}

const HEIGHT = Style.DEVICE_HEIGHT / 4;

const styles = StyleSheet.create({
  page: { flex: 1 },
  sheet: {
    minHeight: HEIGHT,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 12,
    paddingHorizontal: Style.PADDING,
    paddingBottom: HEIGHT / 5,
    borderBottomWidth: 2,
    borderBottomColor: Colors.darkGrey,
    backgroundColor: Colors.white,
  },
  rest: { flex: 1 },
});
