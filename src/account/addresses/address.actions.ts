import { delCustomerAddress, postCustomerAddress, putCustomerAddress } from '@/api/account.endpoints';
import { isSameId } from '@/api/parser';
import { watchSession } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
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
import { isSameAddress, normalizeAddress } from './addresses.rules';
import { type Address, AddressTypes, clearDataAddress } from './addresses.state';

const setFormFields = createFieldsSetter<AddressState>(setNewAddressState);

/** Selects a province. The backend also needs its name. */
export const chooseProvince =
  (value: AddressState['provinceValue']): AppThunk =>
  (dispatch, getState) => {
    const regions = getState().AppReducer.availableRegions ?? [];
    const label = regions.find(({ region_id }) => isSameId(region_id, value))?.region_label;
    dispatch(setFormFields({ provinceValue: value, provinceLabel: label ?? '' }));
  };

/** Prefills the form with the registration's data. */
export const prefillForm =
  ({ nameRegister, surnameRegister, phoneRegister, postalCodeValueRegister }: AddressRegisterParams): AppThunk =>
  (dispatch) => {
    dispatch(clearDataAddress());
    dispatch(
      setFormFields({
        name: nameRegister,
        surname: surnameRegister,
        phone: phoneRegister,
        postalCode: postalCodeValueRegister,
      }),
    );
  };

/**
 * Refetches the addresses. Returns true if they contain the one that was sent, and `undefined` if they can't be loaded.
 */
const checkAddressSaved =
  (sent: AddressState): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(apiGetAddresses());
    return isFailed(result)
      ? undefined
      : getState().AddressesReducer.data.some((address) => isSameAddress(address, sent));
  };

/** Response code for an address that was saved, although no store delivers to it. */
const NO_DELIVERY_CODE = '-2';

/**
 * Result of saving an address. `unserved` means that no store delivers to it, `undefined` that the save isn't
 * confirmed.
 */
export type AddressSaveResult = 'served' | 'unserved' | undefined;

const newAddressActions = { request: postCustomerAddress, failed: postAddressFailed, succeeded: postAddressSuccess };
const changedAddressActions = { request: putCustomerAddress, failed: putAddressFailed, succeeded: putAddressSuccess };
type AddressSaveActions = typeof newAddressActions | typeof changedAddressActions;

const sendUnlessSaved =
  (request: AddressSaveActions['request'], sent: AddressState): AppThunk<Promise<AddressSaveResult>> =>
  async (dispatch, getState) => {
    const isSessionOver = watchSession(getState);
    // If the last fetch of the addresses failed, an earlier attempt may have saved this address: don't save it twice.
    if (getState().AddressesReducer.failure && (await dispatch(checkAddressSaved(sent)))) return 'served';
    if (isSessionOver()) return undefined;
    const result = await dispatch(
      mutate(request(sent), {
        topic: addressesTopic,
        handledCodes: [NO_DELIVERY_CODE],
        wasApplied: () => checkAddressSaved(sent),
      }),
    );
    if (result.is === 'done') return 'served';
    return result.is === 'refused' && result.code === NO_DELIVERY_CODE ? 'unserved' : undefined;
  };

/** Validates and saves the address in the form. Does nothing while an address is being saved or deleted. */
const saveAddress =
  ({ request, failed, succeeded }: AddressSaveActions, form: AddressState): AppThunk<Promise<AddressSaveResult>> =>
  async (dispatch, getState) => {
    if (getState().AddressReducer.isLoading) return undefined;
    dispatch(setLoadingState(true));
    try {
      const address = await normalizeAddress(form);
      const errors = formAddress(address);
      dispatch(failed(errors ?? undefined));
      const saved = errors ? undefined : await dispatch(sendUnlessSaved(request, address));
      if (saved) dispatch(succeeded());
      return saved;
    } finally {
      dispatch(setLoadingState(false));
    }
  };

export const apiPostAddress = (form: AddressState) => saveAddress(newAddressActions, form);
export const apiPutAddress = (form: AddressState) => saveAddress(changedAddressActions, form);

const checkAddressDeleted =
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
        wasApplied: () => checkAddressDeleted(addressId),
      }),
    );
    // The customer has logged out since.
    if (is === 'stale') return;
    dispatch({ type: is === 'done' ? AddressTypes.DEL_ADDRESS_SUCCESS : AddressTypes.DEL_ADDRESS_FAILED });
    if (is === 'done') await dispatch(apiGetAddresses());
  };
