import type { ReactNode } from 'react';
import { Modal, type ModalProps, StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { createShadow } from './shadowGenerator';
import { useIsSceneOnTop } from './useIsSceneOnTop';
import { useSidePadding } from './useSidePadding';

type VemoModalProps = {
  /** Name for screen readers. */
  name?: string;
  isModalOpen: boolean;
  /** Called when the system asks to close the modal, for example after a tap on Android's back button. */
  onClose: () => void;
  /** Shows the content without a card around it. Default: false. */
  fullScreenModal?: boolean;
  /**
   * Selects how iOS shows the modal, such as `pageSheet`. Any value makes the modal opaque on all platforms. Default:
   * transparent.
   */
  presentationStyle?: ModalProps['presentationStyle'];
  children?: ReactNode;
};

/** Modal window. It is hidden while another scene is shown, and reappears when the customer returns. */
export function VemoModal({
  name,
  isModalOpen,
  onClose,
  fullScreenModal = false,
  presentationStyle,
  children,
}: VemoModalProps) {
  const isSceneShown = useIsSceneOnTop();
  const sides = useSidePadding();
  return (
    <Modal
      aria-label={name}
      animationType="slide"
      onRequestClose={onClose}
      presentationStyle={presentationStyle}
      transparent={!presentationStyle}
      visible={isModalOpen && isSceneShown}
    >
      {fullScreenModal ? (
        children
      ) : (
        <View style={[styles.backdrop, sides]}>
          <View style={styles.card}>{children}</View>
        </View>
      )}
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.translucentModalBackground,
  },
  card: {
    flexShrink: 1,
    alignItems: 'center',
    margin: 20,
    padding: 35,
    borderRadius: 20,
    backgroundColor: Colors.white,
    ...createShadow({ xOffset: 0, yOffset: 2, color: '#000000', shadowOpacity: 0.25, shadowRadius: 4, elevation: 5 }),
  },
});
