import { delCustomerAddress, postCustomerAddress, putCustomerAddress } from '@/api/account.endpoints';
import { isSameId } from '@/api/parser';
import { watchSession } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { setFields } from '@/app/store/setFields';
import { formAddress } from '@/ui/forms/rules/account.rules';
import type { AddressRegisterParams } from '../scenes';
import {
  type AddressState,
  postAddressFailed,
  postAddressSuccess,
  putAddressFailed,
  putAddressSuccess,
  setLoadingState,
  setNewAddressState,
} from './address.state';
import { apiGetAddresses, addressesTopic } from './addresses.actions';
import { isSame, tidied } from './addresses.rules';
import { type Address, AddressTypes, clearDataAddress } from './addresses.state';

const change = setFields<AddressState>(setNewAddressState);

// The form

/** The province goes out with its name. */
export const chooseProvince =
  (value: AddressState['provinceValue']): AppThunk =>
  (dispatch, getState) => {
    const regions = getState().AppReducer.availableRegions ?? [];
    const label = regions.find(({ region_id }) => isSameId(region_id, value))?.region_label;
    dispatch(change({ provinceValue: value, provinceLabel: label ?? '' }));
  };

/** Starts the form with what the registration knows: nobody types it again. */
export const fillIn =
  ({ nameRegister, surnameRegister, phoneRegister, postalCodeValueRegister }: AddressRegisterParams): AppThunk =>
  (dispatch) => {
    dispatch(clearDataAddress());
    dispatch(
      change({
        name: nameRegister,
        surname: surnameRegister,
        phone: phoneRegister,
        postalCode: postalCodeValueRegister,
      }),
    );
  };

// Saving

/** Whether the backend holds an address as it was sent. */
const isHeld =
  (sent: AddressState): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(apiGetAddresses());
    return isFailed(result) ? undefined : getState().AddressesReducer.data.some((address) => isSame(address, sent));
  };

/** The address is saved, but nobody delivers to it. */
const UNSERVED = '-2';

/** What became of a saved address: nobody may deliver to it. Nothing when it wasn't saved. */
export type Saved = 'served' | 'unserved' | undefined;

const adding = { request: postCustomerAddress, failed: postAddressFailed, succeeded: postAddressSuccess };
const changing = { request: putCustomerAddress, failed: putAddressFailed, succeeded: putAddressSuccess };
type Change = typeof adding | typeof changing;

const send =
  (request: Change['request'], sent: AddressState): AppThunk<Promise<Saved>> =>
  async (dispatch, getState) => {
    const isSessionOver = watchSession(getState);
    // After a lost answer it may be there already: sent again, it would be there twice.
    if (getState().AddressesReducer.failure && (await dispatch(isHeld(sent)))) return 'served';
    if (isSessionOver()) return undefined;
    const result = await dispatch(
      mutate(request(sent), { topic: addressesTopic, handledCodes: [UNSERVED], wasApplied: () => isHeld(sent) }),
    );
    if (result.is === 'done') return 'served';
    return result.is === 'refused' && result.code === UNSERVED ? 'unserved' : undefined;
  };

/** Saves the address in the form once it is right. The next one waits until it is done. */
const save =
  ({ request, failed, succeeded }: Change, form: AddressState): AppThunk<Promise<Saved>> =>
  async (dispatch, getState) => {
    if (getState().AddressReducer.isLoading) return undefined;
    dispatch(setLoadingState(true));
    try {
      const address = await tidied(form);
      const errors = formAddress(address);
      dispatch(failed(errors ?? undefined));
      const saved = errors ? undefined : await dispatch(send(request, address));
      if (saved) dispatch(succeeded());
      return saved;
    } finally {
      dispatch(setLoadingState(false));
    }
  };

export const apiPostAddress = (form: AddressState) => save(adding, form);
export const apiPutAddress = (form: AddressState) => save(changing, form);

// Deleting

const isGone =
  (addressId: Address['address_id']): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(apiGetAddresses());
    if (isFailed(result)) return undefined;
    return !getState().AddressesReducer.data.some(({ address_id }) => isSameId(address_id, addressId));
  };

export const apiDelAddress =
  (addressId: Address['address_id']): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { is } = await dispatch(
      mutate(delCustomerAddress(addressId), {
        topic: addressesTopic,
        busy: setLoadingState,
        wasApplied: () => isGone(addressId),
      }),
    );
    // The customer has logged out meanwhile.
    if (is === 'stale') return;
    dispatch({ type: is === 'done' ? AddressTypes.DEL_ADDRESS_SUCCESS : AddressTypes.DEL_ADDRESS_FAILED });
    if (is === 'done') await dispatch(apiGetAddresses());
  };
