import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Style } from '@/ui/theme';
import { useIsLowWindow } from './useIsLowWindow';

type ScrollAboveButtonsProps = { buttons: ReactNode; children: ReactNode };

/** Scrolling content of a light box, with buttons below it. In a low window the buttons scroll, too. */
export function ScrollAboveButtons({ buttons, children }: ScrollAboveButtonsProps) {
  const isLow = useIsLowWindow();
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        {children}
        {isLow ? buttons : null}
      </ScrollView>
      {isLow ? null : buttons}
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: Style.PADDING_LESS5 },
});
