import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { type ImageSourcePropType, Keyboard } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getPosition } from '@/platform/location';
import type { Position } from '@/platform/location/types';
import type { MapMarker, Region } from '@/platform/maps';
import { withLocationConsent } from './position.actions';
import { ALL_ISLANDS_REGION, regionAround, regionKeepingZoom, hasMapMoved } from './region.rules';
import type { Shop } from './shop.state';
import { getShopPosition } from './shops.rules';
import { useIsMounted } from './useIsMounted';

type ShopMapOptions = {
  marker: ImageSourcePropType;
  /** Size of the region around a shop or the customer, in degrees. */
  span: number;
};

/**
 * State of a map where the customer chooses a shop. Locates the customer when the map opens, and asks for consent first
 * if necessary. The map moves to the customer's position, and to a shop that is tapped.
 */
export function useShopMap(shops: readonly Shop[], { marker, span }: ShopMapOptions) {
  const dispatch = useAppDispatch();
  const showsCustomer = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.acceptLocation);
  const [{ region, chosen }, setView] = useState<{ region: Region; chosen?: Shop }>({ region: ALL_ISLANDS_REGION });
  const [position, setPosition] = useState<Position>();
  const [isLocating, setIsLocating] = useState(false);

  const showPosition = (found: Position) => {
    setPosition(found);
    // Don't move the map if the customer has moved it or selected a shop while being located.
    setView((view) =>
      view.chosen === chosen && !hasMapMoved(view.region, region)
        ? { ...view, region: regionAround(found, span) }
        : view,
    );
  };
  const isMounted = useIsMounted();
  const locateCustomer = (onNotFound?: () => void) =>
    dispatch(
      withLocationConsent(async () => {
        setIsLocating(true);
        await getPosition().then(showPosition, () => isMounted() && onNotFound?.());
        setIsLocating(false);
      }),
    );
  const open = useEffectEvent(() => locateCustomer());
  useEffect(() => void open(), []);

  const markers = useMemo(
    () =>
      shops.flatMap((shop): MapMarker[] => {
        const place = getShopPosition(shop);
        if (!place) return [];
        const onPress = () => {
          // Close the keyboard: the shop's details appear in its place.
          Keyboard.dismiss();
          setView((view) => ({ region: regionKeepingZoom(place, span, view.region), chosen: shop }));
        };
        return [{ id: String(shop.id), position: place, name: shop.name, image: marker, onPress }];
      }),
    [marker, shops, span],
  );

  const onMove = (moved: Region) => setView((view) => ({ ...view, region: moved }));
  return { chosen, position, isLocating, locateCustomer, map: { region, markers, showsCustomer, onMove } };
}
