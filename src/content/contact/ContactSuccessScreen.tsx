/*
 * Confirms that a contact message was sent. `useClose` is a hook, so it runs during the render,
 * and the button gets the function it returns.
 */
import { useClose } from '@/app/router/useClose';
import { localAssets } from '@/ui/assets';
import { SuccessPage } from '@/ui/kit/SuccessPage';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';

export const ContactSuccessScreen = () => (
  <SuccessPage
    buttonText={strings('button.continueShopping')}
    onPress={useClose()}
    image={localAssets.imgLetter}
    title={strings('contact.titleSuccess')}
  >
    <VemoText center>{strings('contact.messageSuccess')}</VemoText>
  </SuccessPage>
);
