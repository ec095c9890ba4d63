import { useEffect, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isLoggedIn } from '@/account/session/session.rules';
import { RouteManager } from '@/app/router/RouteManager';
import { useNextStep } from '@/app/router/useNextStep';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { KeyboardAvoidingArea } from '@/ui/kit/KeyboardAvoidingArea';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoSpacer } from '@/ui/kit/VemoSpacer';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { PostalCodeParams } from '../scenes';
import { NoZoneShopChooser } from './NoZoneShopChooser';
import { PointsByShippingTypeText } from './PointsByShippingTypeText';
import { PostalCodeForm } from './PostalCodeForm';
import { submitPostalCode } from './postalCode.actions';
import { clearDataPostalCode } from './postalCode.state';

const openLogin = () => RouteManager.route(RouteManager.authScene);

function LoginButton({ showLoginButton = true, onPressLogin }: PostalCodeParams) {
  const isCustomer = useAppSelector(isLoggedIn);
  const own = showLoginButton ? onPressLogin : undefined;
  const press = own ?? (isCustomer ? undefined : openLogin);
  if (!press) return null;
  return (
    <VemoButton
      buttonStyle={styles.button}
      buttonText={strings(showLoginButton ? 'button.userWithAccount' : 'title.login')}
      fontWeight="700"
      onPress={press}
      type="outlined"
    />
  );
}

const PointsInfo = () => (
  <>
    <VemoSpacer border borderColor={Colors.grayInputBorder} borderSize={2} size={1.5} />
    <VemoSpacer />
    <PointsByShippingTypeText />
  </>
);

const LoginHint = () => (
  <>
    <VemoSpacer size={2} />
    <VemoText center color={Colors.primaryText}>
      {strings('login.loginFromPostalCode')}
    </VemoText>
  </>
);

function useIsBusy() {
  return useAppSelector(
    ({ AppReducer, CorrivelaReducer, PostalCodeReducer }) =>
      PostalCodeReducer.isLoading || AppReducer.isLoading || CorrivelaReducer.isLoadingCorrivela,
  );
}

/** Asks for a postal code, and usually offers a shop if no zone delivers there. */
export function PostalCodeScreen(params: PostalCodeParams) {
  const dispatch = useAppDispatch();
  const isCustomer = useAppSelector(isLoggedIn);
  const isBusy = useIsBusy();
  const corrivelaText = useAppSelector(({ AppReducer }) => AppReducer.corrivelaPostcodeMessage);
  const postalCode = useAppSelector(({ PostalCodeReducer }) => PostalCodeReducer.postalCode);
  const [showsShops, setShowsShops] = useState(false);
  const { bottom } = useSafeAreaInsets();

  useEffect(() => {
    dispatch(clearDataPostalCode());
    return () => void dispatch(clearDataPostalCode());
  }, [dispatch]);

  const onEnd = params.onlySelectDeliveryZoneEnd ? undefined : params.onSelectDeliveryZoneEnd;
  // If the customer opens another scene before the response arrives, the store changes when they return.
  const lookUp = useNextStep(() =>
    submitPostalCode(
      () => (onEnd ?? RouteManager.pop)(),
      () => setShowsShops(true),
    ),
  );

  const submit = () => {
    Keyboard.dismiss();
    if (isBusy) return;
    if (params.onlySelectDeliveryZoneEnd) params.onSelectDeliveryZoneEnd(postalCode);
    else lookUp();
  };

  return (
    <KeyboardAvoidingArea>
      <ScrollView
        automaticallyAdjustKeyboardInsets
        contentContainerStyle={[styles.page, { paddingBottom: bottom + Style.PADDING }]}
        keyboardShouldPersistTaps="handled"
      >
        {showsShops && !params.onlySelectDeliveryZoneEnd ? (
          <>
            <NoZoneShopChooser onSelectDeliveryZoneEnd={params.onSelectDeliveryZoneEnd ?? RouteManager.pop} />
            <VemoButton
              buttonStyle={styles.button}
              buttonText={strings('button.otherPostalCode')}
              onPress={() => setShowsShops(false)}
              type="outlined"
            />
          </>
        ) : (
          <>
            <PostalCodeForm
              instructions={(params.isCorrivela && corrivelaText) || strings('deliveryZone.instructions')}
              isBusy={isBusy}
              onSubmit={submit}
            />
            {isCustomer ? <PointsInfo /> : <LoginHint />}
            <LoginButton {...params} />
          </>
        )}
      </ScrollView>
    </KeyboardAvoidingArea>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 480, alignSelf: 'center', padding: Style.PADDING },
  button: { marginTop: Style.PADDING },
});
