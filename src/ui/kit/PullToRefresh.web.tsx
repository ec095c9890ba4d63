/*
 * Turns a downward drag on a list into a refresh. The touch handlers keep the finger's starting
 * height and the distance pulled since then, and the spinner's place and opacity follow from that
 * distance. Letting go calls `onRefresh` if the pull was long enough and no refresh is running.
 * While `refreshing` is true, the spinner rests at its lowest place.
 */
import { type CSSProperties, type TouchEvent, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import type { PullToRefresh as PhonePullToRefresh } from './PullToRefresh';

/** Minimum distance to pull before the list refreshes, in points. */
const PULL_DISTANCE = 90;

const getTouchY = ({ touches }: TouchEvent) => touches[0]?.clientY ?? 0;

function usePullGesture(onPull: () => void) {
  // `undefined` while the touch doesn't count as a pull, because it began with the list scrolled
  // down.
  const [start, setStart] = useState<number>();
  const [pulled, setPulled] = useState(0);
  return {
    pulled,
    touches: {
      onTouchStart: (touch: TouchEvent) => {
        // This has to be the element that scrolls: its `scrollTop` tells whether the list is at
        // its top.
        const list = touch.currentTarget.firstElementChild;
        setStart(list && list.scrollTop <= 0 ? getTouchY(touch) : undefined);
      },
      onTouchMove: (touch: TouchEvent) => {
        if (start !== undefined) setPulled(Math.max(getTouchY(touch) - start, 0));
      },
      onTouchEnd: () => {
        // A pull of exactly 90 is not enough.
        if (pulled > PULL_DISTANCE) onPull();
        setPulled(0);
      },
      onTouchCancel: () => setPulled(0),
    },
  };
}

/** Browser version: React Native's `RefreshControl` does nothing there. */
export const PullToRefresh: typeof PhonePullToRefresh = ({ refreshing, onRefresh, style, children }) => {
  const { pulled, touches } = usePullGesture(() => refreshing || onRefresh?.());
  // A pull of 45 puts the spinner at 45 - 70 = -25 with opacity 0.5; from 90 on it stays at 20,
  // fully opaque.
  const top = refreshing ? PULL_DISTANCE : Math.min(pulled, PULL_DISTANCE);
  return (
    <View style={style}>
      <div {...touches} style={frameStyle}>
        {children}
      </div>
      {top > 0 && (
        <View
          aria-hidden={!refreshing}
          style={[styles.spinner, { top: top - SPINNER_OFFSET, opacity: top / PULL_DISTANCE }]}
        >
          <ActivityIndicator
            accessibilityLabel={strings('global.loading')}
            animating={refreshing}
            color={Colors.primary}
            hidesWhenStopped={false}
          />
        </View>
      )}
    </View>
  );
};

const SPINNER_OFFSET = 70;

// `overscrollBehavior` turns off the browser's own pull to refresh, which reloads the page.
const frameStyle: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minHeight: 0,
  overflow: 'hidden',
  overscrollBehavior: 'contain',
};

const styles = StyleSheet.create({
  spinner: {
    position: 'absolute',
    alignSelf: 'center',
    padding: 8,
    borderRadius: 20,
    backgroundColor: Colors.white,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)',
    pointerEvents: 'none',
  },
});
