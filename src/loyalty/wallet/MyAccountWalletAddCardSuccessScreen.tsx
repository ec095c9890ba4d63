import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';
import { AddedPage } from '../adding/AddedPage';

function openCards() {
  RouteManager.popTo(RouteManager.myAccountWallet);
  RouteManager.route(RouteManager.myAccountWalletMyCardList);
}

/** The last step to a new card: it is there. */
export const MyAccountWalletAddCardSuccessScreen = () => (
  <AddedPage buttonText={strings('wallet.goToMyCards')} onPress={openCards} title={strings('wallet.addSuccess')} />
);
