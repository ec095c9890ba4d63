/*
 * Lays out an image, an optional title, the caller's content and a button in one centered column
 * that can scroll. The title is also handed to the screen reader hook, while the image is hidden
 * from screen readers as mere decoration.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, ScrollView, StyleSheet } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { localAssets } from '@/ui/assets';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { VemoButton } from './VemoButton';
import { VemoText } from './VemoText';

type SuccessPageProps = {
  /** Default: a check mark. */
  image?: ImageSourcePropType;
  /**
   * If it is missing or empty, no heading is rendered.
   */
  title?: string;
  /** Content between title and button. */
  children?: ReactNode;
  buttonText: string;
  onPress: () => void;
};

/** Confirmation that something has been added or sent, with a button to go on. */
export function SuccessPage({ image, title, children, buttonText, onPress }: SuccessPageProps) {
  useScreenReaderMessage(title);
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.page}>
      <Image
        aria-hidden
        resizeMode="contain"
        source={image ?? localAssets.icOk}
        style={image ? styles.image : styles.tick}
      />
      {title ? (
        <VemoText accessibilityRole="header" center color={Colors.primary} fontWeight="600" size="h4">
          {title}
        </VemoText>
      ) : null}
      {children}
      <VemoButton buttonText={buttonText} onPress={onPress} />
    </ScrollView>
  );
}

/**
 * `flexGrow` lets the column fill the page, which centers short content; taller content grows
 * beyond it and scrolls. The default check mark has a fixed size, whereas the caller's image gets
 * a square of a quarter of the device's width.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Style.PADDING3, padding: Style.PADDING },
  tick: { width: 65, height: 65 },
  image: { width: Style.DEVICE_WIDTH / 4, height: Style.DEVICE_WIDTH / 4 },
});
