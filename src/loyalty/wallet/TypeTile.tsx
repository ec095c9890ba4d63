/*
 * Draws a card type as a picture button, which stores the type as the chosen one and opens the
 * scene given by the parent.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { ImageCard } from './ImageCard';
import { chooseCardType, toChosenType } from './wallet.actions';
import { WalletHelper } from './wallet.rules';
import type { WalletCardType } from './wallet.state';

type TypeTileProps = {
  type: WalletCardType;
  /** Scene to open after the type is chosen. */
  opens: 'myAccountWalletAddCardSelect' | 'myAccountWalletMyCardList';
  style: StyleProp<ViewStyle>;
};

/** Button that chooses a card type. */
export function TypeTile({ type, opens, style }: TypeTileProps) {
  const dispatch = useAppDispatch();
  const choose = () => {
    // Goes before the navigation: the list of cards reads the chosen type once, when it mounts,
    // and would otherwise get the previous one.
    dispatch(chooseCardType(toChosenType(type)));
    RouteManager.route(opens);
  };
  return (
    <ImageCard
      cardType={type.code}
      imageUrl={WalletHelper.getImageUrl(type)}
      name={WalletHelper.getCardName(type)}
      onPress={choose}
      style={style}
    />
  );
}
