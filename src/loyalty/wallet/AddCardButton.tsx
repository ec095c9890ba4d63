/*
 * Renders the button that starts adding a wallet card by opening the scene for choosing its type.
 */
import { RouteManager } from '@/app/router/RouteManager';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';

export const AddCardButton = () => (
  <VemoButton
    buttonText={strings('button.addCard')}
    onPress={() => RouteManager.route(RouteManager.myAccountWalletAddCardType)}
  />
);
