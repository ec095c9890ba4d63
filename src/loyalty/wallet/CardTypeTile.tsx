/*
 * Draws a card type as a pressable image and, on a press, stores the choice before it opens the
 * scene given by the parent.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { ImageCard } from './ImageCard';
import { chooseCardType, toChosenCardType } from './wallet.actions';
import { WalletHelper } from './wallet.rules';
import type { WalletCardType } from './wallet.state';

type CardTypeTileProps = {
  type: WalletCardType;
  /** Scene to open after the type is chosen. */
  nextScene: 'myAccountWalletAddCardSelect' | 'myAccountWalletMyCardList';
  style: StyleProp<ViewStyle>;
};

/** Button that chooses a card type. */
export function CardTypeTile({ type, nextScene, style }: CardTypeTileProps) {
  const dispatch = useAppDispatch();
  const choose = () => {
    // Dispatched before the route changes, so the next scene finds the chosen type in the store on
    // its first render. The order matters: that scene may depend on the choice.
    dispatch(chooseCardType(toChosenCardType(type)));
    RouteManager.route(nextScene);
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
