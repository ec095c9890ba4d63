import { delCustomerAddress, postCustomerAddress, putCustomerAddress } from '@/api/account.endpoints';
import type { LoadFailure } from '@/api/answer';
import { callApi, showFailure, showLost } from '@/api/callApi';
import type { AppThunk } from '@/app/store';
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
import { readAddresses } from './addresses.actions';
import { isSame, tidied } from './addresses.rules';
import { type Address, AddressTypes, clearDataAddress } from './addresses.state';

// The form

/** The province goes out with its name. */
export const chooseProvince =
  (value: AddressState['provinceValue']): AppThunk =>
  (dispatch, getState) => {
    const regions = getState().AppReducer.availableRegions ?? [];
    const label = regions.find(({ region_id }) => String(region_id) === String(value))?.region_label;
    dispatch(setNewAddressState({ prop: 'provinceValue', value }));
    dispatch(setNewAddressState({ prop: 'provinceLabel', value: label ?? '' }));
  };

/** Starts the form with what the registration knows: nobody types it again. */
export const fillIn =
  ({ nameRegister, surnameRegister, phoneRegister, postalCodeValueRegister }: AddressRegisterParams): AppThunk =>
  (dispatch) => {
    dispatch(clearDataAddress());
    dispatch(setNewAddressState({ prop: 'name', value: nameRegister }));
    dispatch(setNewAddressState({ prop: 'surname', value: surnameRegister }));
    dispatch(setNewAddressState({ prop: 'phone', value: phoneRegister }));
    dispatch(setNewAddressState({ prop: 'postalCode', value: postalCodeValueRegister }));
  };

// Saving

/** Whether the backend holds an address as it was sent. */
const isHeld =
  (sent: AddressState): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isRead = await dispatch(readAddresses());
    return isRead && getState().AddressesReducer.data.some((address) => isSame(address, sent));
  };

/** What became of a saved address: nobody may deliver to it. Nothing when it wasn't saved. */
export type Saved = 'served' | 'unserved' | undefined;

const adding = { request: postCustomerAddress, failed: postAddressFailed, succeeded: postAddressSuccess };
const changing = { request: putCustomerAddress, failed: putAddressFailed, succeeded: putAddressSuccess };
type Change = typeof adding | typeof changing;

const send =
  (request: Change['request'], sent: AddressState): AppThunk<Promise<Saved>> =>
  async (dispatch, getState) => {
    const asker = getState().UserReducer.accessToken;
    // After a lost answer it may be there already: sent again, it would be there twice.
    if (getState().AddressesReducer.failure && (await dispatch(isHeld(sent)))) return 'served';
    if (getState().UserReducer.accessToken !== asker) return undefined;
    let saved: Saved;
    let isRefused = false;
    let failure: LoadFailure | undefined;
    await dispatch(
      callApi((onError, onSuccess) => request(sent, onError, onSuccess), {
        onSuccess: () => void (saved = 'served'),
        codes: { '-2': () => void (saved = 'unserved') },
        onError: (refusal) => {
          isRefused = true;
          showFailure(refusal);
        },
        onFailed: (why) => void (failure = why),
      }),
    );
    if (saved || isRefused || !failure) return saved;
    // No answer came, or an error page: it may have been saved all the same.
    if (await dispatch(isHeld(sent))) return 'served';
    if (failure === 'lost') showLost();
    return undefined;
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

/** The list tells what became of it: a refused one may be gone already, and so may one that got no answer. */
export const apiDelAddress =
  (addressId: Address['address_id']): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    let failure: LoadFailure | undefined;
    const isDeleted = await dispatch(
      callApi((onError, onSuccess) => delCustomerAddress(addressId, onError, onSuccess), {
        busy: setLoadingState,
        onError: showFailure,
        onFailed: (why) => void (failure = why),
      }),
    );
    // The customer has logged out meanwhile.
    if (!isDeleted && !failure) return;
    dispatch({ type: isDeleted ? AddressTypes.DEL_ADDRESS_SUCCESS : AddressTypes.DEL_ADDRESS_FAILED });
    await dispatch(readAddresses());
    const isThere = getState().AddressesReducer.data.some(({ address_id }) => address_id === addressId);
    if (failure === 'lost' && isThere) showLost();
  };
