/*
 * Wraps the personal data form in a campaign modal with a title and an introduction. The same
 * `onClose` goes to the modal and to the form, so a successful submission closes it just as the
 * customer can.
 */
import { FormPage } from '@/ui/forms/FormPage';
import { useParagraphAlignment } from '@/ui/kit/useParagraphAlignment';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { CampaignModal, type ModalVisibilityProps } from '../CampaignModal';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import { CampaignDataForm } from './CampaignDataForm';

/** Modal that asks for the personal data that the raffle needs. */
export function CampaignDataModal(props: ModalVisibilityProps) {
  const title = useAnniversaryConfig()?.title;
  const justified = useParagraphAlignment();
  // `title` comes after the spread props, so it would win over a title among them.
  return (
    <CampaignModal {...props} title={title || strings('rgpdForm.title')}>
      <FormPage>
        <VemoText styles={justified}>{strings('rgpdForm.subtitle')}</VemoText>
        <CampaignDataForm onClose={props.onClose} />
      </FormPage>
    </CampaignModal>
  );
}
