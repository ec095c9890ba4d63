import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { type ImageSourcePropType, Keyboard } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getPosition } from '@/platform/location';
import type { Position } from '@/platform/location/types';
import type { MapMarker, Region } from '@/platform/maps';
import { withLocationConsent } from './position.actions';
import { ISLANDS, regionAround, regionKeepingZoom, isElsewhere } from './region.rules';
import type { Shop } from './shop.state';
import { positionOf } from './shops.rules';
import { useIsMounted } from './useIsMounted';

type Looks = {
  marker: ImageSourcePropType;
  /** Size of the region around a shop or the customer, in degrees. */
  span: number;
};

/** State of a map for choosing a shop. Moves to the customer when it opens, and to a shop that is tapped. */
export function useShopMap(shops: readonly Shop[], { marker, span }: Looks) {
  const dispatch = useAppDispatch();
  const showsCustomer = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.acceptLocation);
  const [{ region, chosen }, setView] = useState<{ region: Region; chosen?: Shop }>({ region: ISLANDS });
  const [position, setPosition] = useState<Position>();
  const [isLocating, setIsLocating] = useState(false);

  const goTo = (found: Position) => {
    setPosition(found);
    // Don't move the map if the customer has selected a shop or moved it since.
    setView((view) =>
      view.chosen === chosen && !isElsewhere(view.region, region)
        ? { ...view, region: regionAround(found, span) }
        : view,
    );
  };
  const isOpen = useIsMounted();
  const goToCustomer = (tellUnknown?: () => void) =>
    dispatch(
      withLocationConsent(async () => {
        setIsLocating(true);
        await getPosition().then(goTo, () => isOpen() && tellUnknown?.());
        setIsLocating(false);
      }),
    );
  const open = useEffectEvent(() => goToCustomer());
  useEffect(() => void open(), []);

  const markers = useMemo(
    () =>
      shops.flatMap((shop): MapMarker[] => {
        const place = positionOf(shop);
        if (!place) return [];
        const onPress = () => {
          // The shop's details appear where the keyboard is.
          Keyboard.dismiss();
          setView((view) => ({ region: regionKeepingZoom(place, span, view.region), chosen: shop }));
        };
        return [{ id: String(shop.id), position: place, name: shop.name, picture: marker, onPress }];
      }),
    [marker, shops, span],
  );

  const onMove = (moved: Region) => setView((view) => ({ ...view, region: moved }));
  return { chosen, position, isLocating, goToCustomer, map: { region, markers, showsCustomer, onMove } };
}
