export { AccessDataScreen } from './accessData/AccessDataScreen';
export { PasswordLightBox } from './accessData/PasswordLightBox';
export { ConsentModeLightBox } from './consent/ConsentModeLightBox';
export { RGPDLightBox } from './consent/RGPDLightBox';
export { LoginPasswordScreen } from './login/LoginPasswordScreen';
export { LoginScreen } from './login/LoginScreen';
export { CodePinScreen } from './pinCode/CodePinScreen';
export { RememberPasswordMessageScreen } from './recovery/RememberPasswordMessageScreen';
