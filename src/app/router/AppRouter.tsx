import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { onBackAndroid } from '@/app/bars/onBackAndroid';
import { onHardwareBack } from '@/platform/backButton';
import { keepFocus } from '@/platform/focus';
import { Colors } from '@/ui/theme/colors';
import { setNavigator } from './RouteManager';
import { SceneTree } from './containers';
import { firstState, navigation, navigator } from './navigation';

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: Colors.white, primary: Colors.primary },
};

/** The app's whole navigation. Mounted once, when the texts are there. */
export function AppRouter() {
  const [initialState] = useState(firstState);
  useEffect(() => {
    setNavigator(navigator);
    return onHardwareBack(onBackAndroid);
  }, []);
  useEffect(keepFocus, []);

  return (
    <NavigationContainer documentTitle={{ enabled: false }} initialState={initialState} ref={navigation} theme={theme}>
      <SceneTree />
    </NavigationContainer>
  );
}
