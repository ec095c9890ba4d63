/*
 * Renders optional help for a card type from whatever text and banner the rules find, and nothing
 * at all when both are missing.
 */
import { StyleSheet, View } from 'react-native';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { WalletHelper } from './wallet.rules';
import type { WalletCardType } from './wallet.state';

/** Shows where to find a card's number and PIN, if the backend has a text or an image for that. */
export function CardTypeHelp({ type }: { type: Partial<WalletCardType> }) {
  const [text, banner] = [WalletHelper.getHelpText(type), WalletHelper.getHelpBanner(type)];
  // Without this check, the title would stand above an empty section.
  if (!text && !banner) return null;
  // The conditions end in null because `text && …` could leave an empty string directly in the
  // View, and React Native allows strings only inside Text.
  return (
    <View style={styles.help}>
      <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="600" size="h5">
        {strings('title.help')}
      </VemoText>
      {text ? <VemoText color={Colors.primaryText}>{text}</VemoText> : null}
      {banner ? <AsyncImage placeholderColor={Colors.white} source={{ uri: banner }} style={styles.banner} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  help: { gap: Style.PADDING_LESS5, marginTop: Style.PADDING },
  banner: { width: '100%', height: 250 },
});
