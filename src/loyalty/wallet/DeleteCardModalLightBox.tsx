/*
 * Shows a light box with two ways out: the close button dismisses it with a fade and changes
 * nothing, while the link starts the removal passed in by the caller and closes without the fade.
 * The result of the removal isn't awaited or shown here, so progress and errors are up to the
 * caller.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useClose } from '@/app/router/useClose';
import { LIGHT_BOX_CLOSE_SIZE, FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LightBox } from '@/ui/kit/LightBox';
import { Link } from '@/ui/kit/Link';
import { VemoText } from '@/ui/kit/VemoText';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';

/** Asks for confirmation before a card is removed. */
export function DeleteCardModalLightBox({ deleteCard }: { deleteCard: () => void | Promise<void> }) {
  const { opacity, close } = useLightBoxFade(400);
  const closeAtOnce = useClose();
  const remove = () => {
    // Not awaited, so the box doesn't stay open during the request.
    void deleteCard();
    closeAtOnce();
  };
  return (
    <LightBox name={strings('lightBoxDeleteCard.areYouSure')} opacity={opacity} style={styles.box}>
      <FloatingCloseButton inLightBox onPress={() => close()} />
      <ScrollView contentContainerStyle={styles.content}>
        <VemoText center color={TextColors.quiet} size="h5">
          {strings('lightBoxDeleteCard.areYouSure')}
        </VemoText>
        <Link onPress={remove} textStyle={styles.link}>
          {strings('lightBoxDeleteCard.deleteCard')}
        </Link>
      </ScrollView>
    </LightBox>
  );
}

/**
 * `flexGrow` centres short content in the box, and content taller than the box scrolls. The
 * vertical padding keeps the text clear of the close button.
 */
const styles = StyleSheet.create({
  box: { height: Style.DEVICE_HEIGHT / 2 },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Style.PADDING,
    paddingVertical: LIGHT_BOX_CLOSE_SIZE,
    paddingHorizontal: Style.PADDING,
  },
  link: { fontSize: Style.FONT_SIZE, color: TextColors.accent },
});
