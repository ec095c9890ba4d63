import { RouteManager } from '@/app/router/RouteManager';
import { SuccessPage } from '@/ui/kit/SuccessPage';
import { strings } from '@/ui/texts';

function openCardList() {
  RouteManager.popTo(RouteManager.myAccountWallet);
  if (RouteManager.currentScene() !== RouteManager.myAccountWallet) {
    // A push message has opened the first step without the wallet.
    RouteManager.popTo(RouteManager.myAccountWalletAddCardType);
    RouteManager.route(RouteManager.myAccountWallet, { type: 'replace' });
  }
  RouteManager.route(RouteManager.myAccountWalletMyCardList);
}

/** Confirms that a card was added. */
export const MyAccountWalletAddCardSuccessScreen = () => (
  <SuccessPage buttonText={strings('wallet.goToMyCards')} onPress={openCardList} title={strings('wallet.addSuccess')} />
);
