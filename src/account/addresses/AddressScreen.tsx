import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RouteManager, openHome } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch } from '@/app/store';
import { offerPickupShops, setTypedPostalCode } from '@/checkout/postalCode/postalCode.actions';
import { Glyph } from '@/ui/assets';
import { FormPage } from '@/ui/forms/FormPage';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import type { AddressRegisterParams } from '../scenes';
import { AddressForm } from './AddressForm';
import { apiPostAddress, apiPutAddress, prefillForm } from './address.actions';
import { type AddressState, FormType } from './address.state';
import { clearDataAddress } from './addresses.state';
import { useAddresses } from './useAddresses';

type SaveOptions = { formType?: FormType; onSaved?: () => void };

/**
 * Returns a function that saves the address, then closes the form. If no store delivers to the address, the customer
 * can choose a shop for pickup in between.
 */
function useSaveAddress({ formType, onSaved }: SaveOptions) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const isMounted = useRef(true);
  useEffect(
    () => () => {
      isMounted.current = false;
    },
    [],
  );

  const finish = () => {
    // After a registration, continue with the home. Otherwise return to the list, which then refetches the addresses.
    if (RouteManager.sceneBehindLightBox() === RouteManager.addressRegister) openHome();
    else close();
  };

  return async (form: AddressState) => {
    const saved = await dispatch(formType === FormType.MODIFY_ADDRESS ? apiPutAddress(form) : apiPostAddress(form));
    if (saved) onSaved?.();
    if (saved === 'unserved' && isMounted.current) {
      dispatch(setTypedPostalCode(form.postalCode.trim()));
      RouteManager.route(RouteManager.lightBoxShops, { onGone: finish });
    } else if (saved) finish();
  };
}

/** Button to continue without an address after a registration. */
function SkipButton() {
  const { top } = useSafeAreaInsets();
  return (
    <VemoButton
      buttonStyle={[styles.jump, { marginTop: top }]}
      buttonText={strings('button.jump')}
      fullWidth={false}
      iconRight={<Glyph color={TextColors.accent} name="arrow-right" size={12} />}
      iconRightMargin={0.3}
      onPress={openHome}
      type={ButtonType.TEXT}
    />
  );
}

type PageProps = SaveOptions & { title: string; children?: ReactNode };

function AddressPage({ title, children, ...options }: PageProps) {
  const dispatch = useAppDispatch();
  const save = useSaveAddress(options);
  useEffect(() => () => void dispatch(clearDataAddress()), [dispatch]);
  return (
    <FormPage>
      {children}
      <AddressForm onSave={(form) => void save(form)} title={title} />
    </FormPage>
  );
}

/** Refetches the address in the form: another device may have changed it. */
function AddressRefetcher() {
  useAddresses();
  return null;
}

export const AddressScreen = ({ formType }: ScreenProps<{ formType?: FormType }>) => (
  <>
    {formType === FormType.MODIFY_ADDRESS && <AddressRefetcher />}
    <AddressPage formType={formType} title={strings('title.shippingAddress')} />
  </>
);

/** Asks for an address after a registration. The form already contains data from the registration. */
export function AddressRegisterScreen(props: ScreenProps<AddressRegisterParams>) {
  const dispatch = useAppDispatch();
  const [registered] = useState(props);
  const isSaved = useRef(false);
  const onSaved = () => {
    isSaved.current = true;
  };
  useEffect(() => dispatch(prefillForm(registered)), [dispatch, registered]);
  // Customers can leave without an address: with "Jump", or with Back.
  useEffect(
    () => () => {
      if (!isSaved.current) void dispatch(offerPickupShops());
    },
    [dispatch],
  );
  return (
    <AddressPage onSaved={onSaved} title={strings('title.addAddress')}>
      <SkipButton />
    </AddressPage>
  );
}

const styles = StyleSheet.create({ jump: { alignSelf: 'flex-end' } });
