import { AccessDataReducer } from './accessData/accessData.state';
import { AddressReducer } from './addresses/address.state';
import { AddressesReducer } from './addresses/addresses.state';
import { AlertsReducer } from './alerts/alerts.state';
import { ModalAlertsReducer } from './modalAlerts/modalAlerts.state';
import { ConsentModeReducer } from './consent/consentMode.state';
import { DeleteAccountReducer } from './deleteAccount/deleteAccount.state';
import { LoginReducer } from './login/login.state';
import { LoginRememberReducer } from './login/loginRemember.state';
import { PopupLoginReducer } from './login/popupLogin.state';
import { PinCodeReducer } from './pinCode/pinCode.state';
import { RememberPasswordReducer } from './recovery/rememberPassword.state';
import { RegisterReducer } from './register/register.state';
import { SecurityReducer } from './security/security.state';
import { UserExtraInfoReducer } from './session/extraInfo.state';
import { UserReducer } from './session/user.state';

export const accountSlices = [
  UserReducer,
  UserExtraInfoReducer,
  ConsentModeReducer,
  LoginReducer,
  LoginRememberReducer,
  PopupLoginReducer,
  PinCodeReducer,
  RememberPasswordReducer,
  RegisterReducer,
  SecurityReducer,
  DeleteAccountReducer,
  AccessDataReducer,
  AddressesReducer,
  AddressReducer,
  AlertsReducer,
  ModalAlertsReducer,
] as const;
