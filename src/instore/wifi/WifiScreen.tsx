/*
 * Shows whether the phone is on the shop's Wi-Fi, and offers a button to join it. `useWifi` does
 * the work: it starts when the screen opens, and its `isConnected` and `isBusy` decide the
 * colours, the text and the button. The help link passes the configured instructions to the light
 * box.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useAppSelector } from '@/app/store';
import { TintedImage, localAssets } from '@/ui/assets';
import { Link } from '@/ui/kit/Link';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { CurrentShopBar } from '../hub/CurrentShopBar';
import { useWifi } from './useWifi';
import { getWifiInstructions } from './wifi.actions';

/** Connects the phone to the shop's Wi-Fi. */
export function WifiScreen() {
  // Depends on the phone's platform. Without configured instructions the help link is left out.
  const help = useAppSelector(getWifiInstructions);
  const store = useAppSelector(({ ShopHomeReducer }) => ShopHomeReducer.shop?.name ?? '');
  // The button can still be pressed while connected: `connect` then joins nothing, but polling
  // starts again with an immediate check.
  const { isConnected, isBusy, connect } = useWifi();
  // Smaller with a large font size, to leave room for the texts.
  const pictureSize = useIsLargeText() ? 50 : 110;
  // Filled only while connected. The screen reader message gets this text itself, not the blank
  // line that takes its place on the screen.
  const news = isConnected ? strings('wifi.descriptionConnected', { store }) : '';
  useScreenReaderMessage(news);

  return (
    <View style={styles.screen}>
      <CurrentShopBar />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={[styles.circle, isConnected && styles.on]}>
          <TintedImage
            color={isConnected ? Colors.white : Colors.second}
            size={pictureSize}
            source={localAssets.icWifi}
          />
        </View>
        <VemoText center size="h5">
          {strings('wifi.wifiWithoutRestrictions')}
        </VemoText>
        <VemoText center color={TextColors.accent} fontWeight="600">
          {news || BLANK_LINE}
        </VemoText>
      </ScrollView>
      <View style={styles.foot}>
        <VemoButton
          buttonText={strings('button.connect')}
          loading={isBusy}
          onPress={connect}
          type={isConnected ? ButtonType.OUTLINED : ButtonType.FULFILLED}
        />
        {help ? (
          <Link
            onPress={() =>
              RouteManager.route(RouteManager.lightBoxWifi, {
                title: strings('wifi.wifiHelpTitle'),
                longDescription: help,
              })
            }
          >
            {strings('wifi.wifiHelpButton')}
          </Link>
        ) : null}
      </View>
    </View>
  );
}

/** Keeps a line free for the text about the connection. */
const BLANK_LINE = '\u00a0';

/**
 * The circle stays round with both picture sizes: 110 plus twice the padding of 35 is 180, and the
 * radius of 90 is half of that. With 50 the width is 120, for which 60 would be enough.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Style.PADDING, padding: Style.PADDING },
  circle: { padding: 35, borderRadius: 90, backgroundColor: Colors.grayCart },
  on: { backgroundColor: Colors.primary },
  foot: { gap: 4, padding: Style.PADDING },
});
