/*
 * Lets the customer scan or type the number of a new card. Both ways end in one thunk, which
 * resets the form in the store and then opens its scene, so the form reads the number from the
 * store and not from route parameters. A scanned code comes back through a callback passed to the
 * scan scene.
 */
import { RouteManager } from '@/app/router/RouteManager';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { ScanOrTypeChoice } from '../ScanOrTypeChoice';
import { CardTypeHelp } from './CardTypeHelp';
import { useChosenCardType } from './useChosenCardType';
import { clearWalletFormData, setWalletState } from './wallet.state';

/** Opens the form for the card's number, empty or with the scanned number. */
const openCardForm =
  (scanned = ''): AppThunk =>
  (dispatch) => {
    // Goes before the two writes below, so that clearing can't undo them.
    dispatch(clearWalletFormData());
    dispatch(setWalletState({ prop: 'cardNumber', value: scanned }));
    // A number counts as scanned when it isn't empty: '2810004100044' gives true, and the call
    // without an argument gives false.
    dispatch(setWalletState({ prop: 'isCardNumberFromScanning', value: scanned !== '' }));
    RouteManager.route(RouteManager.myAccountWalletAddCardData);
  };

/** Second step of adding a card: the choice to scan or to type its number. */
export function MyAccountWalletAddCardSelectScreen() {
  const dispatch = useAppDispatch();
  const cardName = useAppSelector(({ WalletReducer }) => WalletReducer.cardName);
  const type = useChosenCardType();
  const scan = () =>
    RouteManager.route(RouteManager.scan, {
      type: 'push',
      modalInfo: false,
      isProduct: true,
      descriptionText: strings('wallet.scanDescriptionCard'),
      callback: (code) => {
        // Takes the scanner off the stack before the form is opened, so that going back from the
        // form doesn't lead to it.
        RouteManager.pop();
        dispatch(openCardForm(code));
      },
    });
  return (
    <ScanOrTypeChoice
      onScan={scan}
      onType={() => dispatch(openCardForm())}
      text={strings('wallet.chooseTheBestWay')}
      title={strings('wallet.addNew', { cardName })}
    >
      <CardTypeHelp type={type} />
    </ScanOrTypeChoice>
  );
}
