import { isSameId } from '@/api/parser';
import { watchSession } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { isFailed } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import { isFormOpen } from '@/app/router/openScene';
import type { AppThunk, RootState } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { formAddress } from '@/ui/forms/rules/account.rules';
import { strings } from '@/ui/texts';
import { delCustomerAddress, postCustomerAddress, putCustomerAddress } from '../account.endpoints';
import { refetchBeforeSave } from '../refetchBeforeSave';
import type { AddressRegisterParams } from '../scenes';
import {
  type AddressState,
  FormType,
  postAddressFailed,
  postAddressSuccess,
  putAddressFailed,
  putAddressSuccess,
  setAddressDataItem,
  setLoadingState,
  setNewAddressState,
} from './address.state';
import { apiGetAddresses, addressesTopic } from './addresses.actions';
import { getAddressConflict, hasAddressFields, normalizeAddress } from './addresses.rules';
import { type Address, AddressTypes, addressForm, clearDataAddress } from './addresses.state';

const setFormFields = createFieldsSetter<AddressState>(setNewAddressState);

/** Opens the form for an address, or for a new one. If it is already open for that, keeps what the customer has typed. */
export const openAddressForm =
  (address?: Address): AppThunk =>
  (dispatch, getState) => {
    const params = { formType: address ? FormType.MODIFY_ADDRESS : FormType.NEW_ADDRESS };
    const isOpen =
      isFormOpen(RouteManager.address, params) && isSameId(getState().AddressReducer.addressId, address?.address_id);
    // Otherwise, the form may still contain what the customer was typing when the app was closed.
    if (!isOpen) dispatch(address ? setAddressDataItem(address) : clearDataAddress());
    RouteManager.route(RouteManager.address, params);
  };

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

/** Refetches the addresses. Returns true if one of them matches, and `undefined` if they can't be loaded. */
const checkAddresses =
  (isMatch: (address: Address) => boolean): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(apiGetAddresses());
    return isFailed(result) ? undefined : getState().AddressesReducer.data.some(isMatch);
  };

/** Response code for an address that was saved, although no store delivers to it. */
const NO_DELIVERY_CODE = '-2';

/**
 * Result of saving an address. `unserved` means that no store delivers to it, `undefined` that the save isn't
 * confirmed.
 */
export type AddressSaveResult = 'served' | 'unserved' | undefined;

/** Sends an address. `isSaved` recognises it among the refetched addresses. */
const sendAddress =
  (
    request: typeof postCustomerAddress | typeof putCustomerAddress,
    sent: AddressState,
    isSaved: (address: Address) => boolean,
  ): AppThunk<Promise<AddressSaveResult>> =>
  async (dispatch) => {
    const result = await dispatch(
      mutate(request(sent), {
        topic: addressesTopic,
        handledCodes: [NO_DELIVERY_CODE],
        wasApplied: () => checkAddresses(isSaved),
      }),
    );
    if (result.is === 'done') return 'served';
    return result.is === 'refused' && result.code === NO_DELIVERY_CODE ? 'unserved' : undefined;
  };

const addAddress =
  (form: AddressState): AppThunk<Promise<AddressSaveResult>> =>
  async (dispatch, getState) => {
    const isSessionOver = watchSession(getState);
    const sent = await normalizeAddress(form);
    const isSaved = (address: Address) => hasAddressFields(address, addressForm.trimmed(sent));
    // If the last fetch of the addresses failed, an earlier attempt may have saved this address: don't save it twice.
    if (getState().AddressesReducer.failure && (await dispatch(checkAddresses(isSaved)))) return 'served';
    return isSessionOver() ? undefined : dispatch(sendAddress(postCustomerAddress, sent, isSaved));
  };

/** Saves the customer's changes of an address. The backend replaces the whole address: it is refetched before. */
const changeAddress =
  (form: AddressState): AppThunk<Promise<AddressSaveResult>> =>
  async (dispatch, getState) => {
    const isChanged = ({ address_id }: Address) => isSameId(address_id, form.addressId);
    const findSaved = ({ AddressesReducer }: RootState) => AddressesReducer.data.find(isChanged);
    const getConflict = (state: RootState) => {
      const saved = findSaved(state);
      return saved ? getAddressConflict(form, saved) : '';
    };
    if (!(await dispatch(refetchBeforeSave(apiGetAddresses, getConflict)))) return undefined;
    const saved = findSaved(getState());
    if (!saved) {
      const addsAgain = await AlertManager.ask('', strings('addresses.addAgain'));
      return addsAgain ? dispatch(addAddress({ ...form, addressId: '' })) : undefined;
    }

    const before = addressForm.fromBackend(saved);
    const sent = await normalizeAddress({ ...form, ...addressForm.refill(form, before) });
    const changes = addressForm.getChanges(sent, before);
    return dispatch(
      sendAddress(putCustomerAddress, sent, (address) => isChanged(address) && hasAddressFields(address, changes)),
    );
  };

const newAddressActions = { save: addAddress, failed: postAddressFailed, succeeded: postAddressSuccess };
const changedAddressActions = { save: changeAddress, failed: putAddressFailed, succeeded: putAddressSuccess };

/** Validates and saves the address in the form. Does nothing while an address is being saved or deleted. */
const saveAddress =
  (
    { save, failed, succeeded }: typeof changedAddressActions | typeof newAddressActions,
    form: AddressState,
  ): AppThunk<Promise<AddressSaveResult>> =>
  async (dispatch, getState) => {
    if (getState().AddressReducer.isLoading) return undefined;
    dispatch(setLoadingState(true));
    try {
      const errors = formAddress(await normalizeAddress(form));
      dispatch(failed(errors ?? undefined));
      const saved = errors ? undefined : await dispatch(save(form));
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
