import { RouteManager } from '@/app/router/RouteManager';
import { DonePage } from '@/ui/kit/DonePage';
import { strings } from '@/ui/texts';

function openCards() {
  RouteManager.popTo(RouteManager.myAccountWallet);
  RouteManager.route(RouteManager.myAccountWalletMyCardList);
}

/** The last step to a new card: it is there. */
export const MyAccountWalletAddCardSuccessScreen = () => (
  <DonePage buttonText={strings('wallet.goToMyCards')} onPress={openCards} title={strings('wallet.addSuccess')} />
);
