/*
 * Explains in a modal where the code is, with a picture from the campaign configuration. The
 * button calls the same `onClose` that the modal gets.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { CampaignModal, type ModalVisibilityProps } from '../CampaignModal';
import { useAnniversaryConfig } from '../useAnniversaryConfig';

/** Modal that shows where the codes are on a receipt. */
export function WhereIsMyCode(props: ModalVisibilityProps) {
  // Without a configured picture, the modal still opens with its text and button.
  const uri = useAnniversaryConfig()?.image_code_participation;
  return (
    <CampaignModal {...props} title={strings('whereIsScratchModal.title')}>
      <ScrollView contentContainerStyle={styles.content}>
        <VemoText>{strings('whereIsScratchModal.paragraph1')}</VemoText>
        {uri ? <AsyncImage placeholderColor="transparent" source={{ uri }} style={styles.picture} /> : null}
        <VemoButton buttonText={strings('whereIsScratchModal.acceptButton')} onPress={props.onClose} />
      </ScrollView>
    </CampaignModal>
  );
}

/**
 * The picture gets a fixed height because a remote image brings no size for the layout; without
 * one, it would take no visible room.
 */
const styles = StyleSheet.create({
  content: { gap: Style.PADDING, padding: Style.PADDING, paddingTop: 0 },
  picture: { width: '100%', height: 15 * Style.UNIT },
});
