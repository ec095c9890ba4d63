import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { Link } from '@/ui/kit/Link';
import { VemoText } from '@/ui/kit/VemoText';
import { useFade } from '@/ui/kit/useFade';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';

const dialog = { role: 'dialog', 'aria-modal': true } as const;

/** Asks before a card leaves the wallet. */
export function DeleteCardModalLightBox({ deleteCard }: { deleteCard: () => void | Promise<void> }) {
  const { opacity, close } = useFade();
  return (
    <Animated.View
      {...dialog}
      aria-label={strings('lightBoxDeleteCard.areYouSure')}
      style={[styles.backdrop, { opacity }]}
    >
      <View style={styles.box}>
        <FloatingCloseButton onPress={() => close()} />
        <ScrollView contentContainerStyle={styles.content}>
          <VemoText center color={Ink.quiet} size="h5">
            {strings('lightBoxDeleteCard.areYouSure')}
          </VemoText>
          <Link onPress={() => close(() => void deleteCard())} textStyle={styles.link}>
            {strings('lightBoxDeleteCard.deleteCard')}
          </Link>
        </ScrollView>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  box: {
    width: Style.DEVICE_WIDTH / 1.1,
    height: Style.DEVICE_HEIGHT / 2,
    borderRadius: 10,
    backgroundColor: Colors.white,
  },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Style.PADDING,
    // Clear of the cross.
    paddingVertical: 60,
    paddingHorizontal: Style.PADDING,
  },
  link: { fontSize: Style.FONT_SIZE, color: Ink.accent },
});
