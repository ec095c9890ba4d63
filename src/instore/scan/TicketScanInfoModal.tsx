import { Image, ScrollView, StyleSheet } from 'react-native';
import { localAssets } from '@/ui/assets';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoModal } from '@/ui/kit/VemoModal';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';

type TicketScanInfoModalProps = {
  visible: boolean;
  onPress: () => void;
  /** Called by the button that hides the explanation for good. */
  onUnderstood: () => void;
};

const ignoreBackButton = () => undefined;

/** Modal that shows where a paper ticket has its code. The phone's back button doesn't close the modal. */
export const TicketScanInfoModal = ({ visible, onPress, onUnderstood }: TicketScanInfoModalProps) => (
  <VemoModal isModalOpen={visible} onClose={ignoreBackButton}>
    <ScrollView contentContainerStyle={styles.content}>
      <Image aria-hidden resizeMode="contain" source={localAssets.imgTicket} style={styles.picture} />
      <VemoText center>{strings('digitalTicket.modalInfoTicket.message')}</VemoText>
      <VemoButton buttonText={strings('digitalTicket.modalInfoTicket.button')} onPress={onUnderstood} />
    </ScrollView>
    <FloatingCloseButton containerStyle={styles.close} onPress={onPress} />
  </VemoModal>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: Style.PADDING },
  picture: { width: 140, height: 140 },
  close: { padding: 16 },
});
