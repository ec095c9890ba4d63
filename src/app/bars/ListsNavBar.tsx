/*
 * Bar for the scenes of the shopping lists, with a close button on the left. On some of these
 * scenes, a second button on the right leads back to the overview of the lists.
 */
import { StyleSheet, Text, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import { Glyph } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { BarButton } from './BarButton';
import { BarFrame } from './BarFrame';
import { BarCloseButton } from './BarCloseButton';
import { useSceneBehindLightBox } from './useSceneBehindLightBox';

const { listDetail, listShare, lists, listsVM } = RouteManager;
/**
 * `lists` is left out because it is the target of the button. The type admits undefined so that
 * `includes` accepts a missing scene, which matches nothing and shows no button.
 */
const scenesWithBackToLists: readonly (SceneKey | undefined)[] = [listDetail, listsVM, listShare];

/**
 * The reset leaves `lists` as the sole scene of its stack, so a later step back doesn't return to
 * the list just left.
 */
const showLists = () => RouteManager.route(lists, { type: 'reset' });

export function ListsNavBar({ onPress }: { onPress?: () => void }) {
  const scene = useSceneBehindLightBox();
  return (
    <BarFrame line>
      <BarCloseButton onPress={onPress} />
      <View style={styles.space} />
      {scenesWithBackToLists.includes(scene) && (
        <BarButton label={strings('button.backToMyLists')} onPress={showLists} style={styles.back}>
          <Glyph color={TextColors.accent} name="arrow-left" size={Style.FONT_SIZE} />
          <Text numberOfLines={1} style={[Texts.textNormal, Texts.textColorSecond]}>
            {strings('button.backToMyLists')}
          </Text>
        </BarButton>
      )}
    </BarFrame>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1 },
  back: { gap: Style.PADDING_LESS5, paddingHorizontal: Style.PADDING_LESS0 },
});
