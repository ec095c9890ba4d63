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
  /** Called when the customer doesn't need the explanation any more. */
  onUnderstood: () => void;
};

const ignoreBackButton = () => undefined;

/** Shows where a paper ticket has its code. The back button doesn't close it. */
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
