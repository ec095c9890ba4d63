import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { Backdrop } from '@/ui/kit/Backdrop';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

const FADE_TIME = 400;
const VISIBLE_TIME = 5000;

type ReservationBannerProps = {
  /** Message for screen readers. */
  message: string;
  /** True while a request is pending. The banner doesn't close itself then. */
  isBusy?: boolean;
  children: ReactNode;
};

const dialogProps = { role: 'dialog', 'aria-modal': true } as const;

/**
 * Message about the reserved time slot at the top of any scene. Closes itself after some seconds, or with a tap beside
 * it.
 */
export function ReservationBanner({ message, isBusy = false, children }: ReservationBannerProps) {
  const { opacity, close } = useLightBoxFade(FADE_TIME);
  const { top } = useSafeAreaInsets();
  const closeBanner = useEffectEvent(() => void close());
  useScreenReaderMessage(message);
  useEffect(() => {
    if (isBusy) return undefined;
    const timer = setTimeout(() => closeBanner(), VISIBLE_TIME);
    return () => clearTimeout(timer);
  }, [isBusy]);

  return (
    <Animated.View {...dialogProps} aria-label={message} style={[styles.page, { opacity }]}>
      <View style={[styles.sheet, { paddingTop: top + Style.PADDING_LESS5 }]}>{children}</View>
      <Backdrop onPress={() => close()} style={styles.rest} />
    </Animated.View>
  );
}

const MIN_BANNER_HEIGHT = Style.DEVICE_HEIGHT / 4;

const styles = StyleSheet.create({
  page: { flex: 1 },
  sheet: {
    minHeight: MIN_BANNER_HEIGHT,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 12,
    paddingHorizontal: Style.PADDING,
    paddingBottom: MIN_BANNER_HEIGHT / 5,
    borderBottomWidth: 2,
    borderBottomColor: Colors.darkGrey,
    backgroundColor: Colors.white,
  },
  rest: { flex: 1 },
});
