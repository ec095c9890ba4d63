import { RouteManager } from '@/app/router/RouteManager';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { AddingWays } from '../AddingWays';
import { CardTypeHelp } from './CardTypeHelp';
import { useChosenType } from './useChosenType';
import { setWalletState } from './wallet.state';

const openForm = () => RouteManager.route(RouteManager.myAccountWalletAddCardData);

const takeNumber =
  (code: string): AppThunk =>
  (dispatch) => {
    dispatch(setWalletState({ prop: 'cardNumber', value: code }));
    dispatch(setWalletState({ prop: 'isCardNumberFromScanning', value: true }));
    RouteManager.pop();
    openForm();
  };

/** The second step to a new card: its number comes from the camera or from the keyboard. */
export function MyAccountWalletAddCardSelectScreen() {
  const dispatch = useAppDispatch();
  const cardName = useAppSelector(({ WalletReducer }) => WalletReducer.cardName);
  const type = useChosenType();
  const scan = () =>
    RouteManager.route(RouteManager.scan, {
      type: 'push',
      modalInfo: false,
      isProduct: true,
      descriptionText: strings('wallet.scanDescriptionCard'),
      callback: (code) => dispatch(takeNumber(code)),
    });
  return (
    <AddingWays
      onScan={scan}
      onType={openForm}
      text={strings('wallet.chooseTheBestWay')}
      title={strings('wallet.addNew', { cardName })}
    >
      <CardTypeHelp type={type} />
    </AddingWays>
  );
}
