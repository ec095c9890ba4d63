import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { isLoggedIn } from '@/account/session/session.rules';
import { isSameId } from '@/api/parser';
import { useLoad } from '@/api/useLoad';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import type { Shop } from '../shops/shop.state';
import { RadioTile, RadioTileGroup } from './RadioTile';
import { formatTimeslot } from './timeslot.rules';
import { FastPassPage } from './FastPassPage';
import { setFastPassState } from './fastPass.state';
import { apiGetFastPassTimeslots, apiPostFastPassBook } from './fastPassBooking.actions';

function PeoplePicker() {
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(({ FastPassReducer }) => FastPassReducer.schedulePeople);
  const maxPeople = useAppSelector(({ AppReducer }) => Number(AppReducer.fastPass?.max_people) || 0);
  const title = strings('fastPass.chooseThePeople');
  return (
    <>
      <VemoText center>{title}</VemoText>
      <RadioTileGroup title={title}>
        {Array.from({ length: maxPeople }, (_, index) => index + 1).map((people) => (
          <RadioTile
            tilesPerRow={6}
            isChosen={people === chosen}
            key={people}
            onPress={() => dispatch(setFastPassState({ prop: 'schedulePeople', value: people }))}
            text={String(people)}
          />
        ))}
      </RadioTileGroup>
    </>
  );
}

function EntryTimePicker() {
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(({ FastPassReducer }) => FastPassReducer.scheduleHours);
  const slots = useAppSelector(({ FastPassReducer }) => FastPassReducer.dataTimeslots) ?? [];
  const tilesPerRow = useIsLargeText() ? 1 : 2;
  const title = strings('fastPass.chooseTheTime');
  return (
    <>
      <VemoText center>{title}</VemoText>
      {slots.length === 0 && <LoadStatus empty={strings('home.emptyList')} />}
      <RadioTileGroup title={title}>
        {slots.map((slot) => (
          <RadioTile
            disabled={!slot.is_pickable}
            tilesPerRow={tilesPerRow}
            isChosen={isSameId(slot.id, chosen?.id)}
            key={slot.id}
            onPress={() => dispatch(setFastPassState({ prop: 'scheduleHours', value: slot }))}
            text={formatTimeslot(slot)}
          />
        ))}
      </RadioTileGroup>
    </>
  );
}

function useLoadTimeslots(shop: Shop | null) {
  const dispatch = useAppDispatch();
  // Clear old time slots before the form appears: they may belong to another shop.
  useLayoutEffect(() => void dispatch(setFastPassState({ prop: 'dataTimeslots', value: null })), [dispatch]);
  const hasSlots = useAppSelector(({ FastPassReducer }) => FastPassReducer.dataTimeslots !== null);
  const load = useCallback(() => (shop ? apiGetFastPassTimeslots(shop) : async () => undefined), [shop]);
  return { hasSlots, loading: useLoad(load) };
}

/** Replaces the form with the booking if it was created while another scene covered the form. */
function useShowBookingOnReturn() {
  const isShown = useIsFocused();
  const isBooked = useAppSelector(({ FastPassReducer }) => FastPassReducer.isActive);
  const wasShown = useRef(isShown);
  useEffect(() => {
    if (isShown && !wasShown.current && isBooked) RouteManager.route(RouteManager.fastPassQR, { type: 'replace' });
    wasShown.current = isShown;
  }, [isShown, isBooked]);
}

function BookingForm({ shop }: { shop: Shop | null }) {
  const dispatch = useAppDispatch();
  const { hasSlots, loading } = useLoadTimeslots(shop);
  const isCustomer = useAppSelector(isLoggedIn);
  // Also show the spinner after a login, while the app checks whether the customer already has a booking.
  const isBusy = useAppSelector(
    ({ FastPassReducer }) => FastPassReducer.isLoadingPostFastPassBook || FastPassReducer.isLoadingFastPass,
  );

  useShowBookingOnReturn();

  const book = async () => {
    if (!isCustomer) return RouteManager.route(RouteManager.authScene, { postFastPassBook: true });
    const isBooked = await dispatch(apiPostFastPassBook());
    // The chosen time slot may be full by now: refetch the time slots.
    if (!isBooked) loading.onRetry();
  };

  if (!hasSlots && (loading.isLoading || loading.failure)) return <LoadStatus {...loading} />;
  return (
    <FastPassPage>
      <Image aria-hidden source={localAssets.icFastPass} style={styles.picture} />
      <PeoplePicker />
      <EntryTimePicker />
      <VemoButton
        buttonText={strings('scheduleReservation.reservation')}
        loading={isBusy}
        onPress={() => void book()}
      />
    </FastPassPage>
  );
}

/** Books a time to enter a shop without waiting. */
export function FastPassReservationScreen() {
  const dispatch = useAppDispatch();
  useLayoutEffect(() => void dispatch(setFastPassState({ prop: 'scheduleHours', value: null })), [dispatch]);
  const current = useAppSelector(({ ShopHomeReducer }) => ShopHomeReducer.shop);
  const hasChosen = useAppSelector(({ FastPassReducer }) => FastPassReducer.scheduleHours !== null);
  const [shop, setShop] = useState(current);
  // A login can change the current shop. If a time slot has been chosen, keep the shop that it belongs to.
  if (!hasChosen && shop !== current) setShop(current);
  return <BookingForm key={shop?.id} shop={shop} />;
}

const styles = StyleSheet.create({
  picture: { width: 200, height: 200, alignSelf: 'center', resizeMode: 'contain' },
});
