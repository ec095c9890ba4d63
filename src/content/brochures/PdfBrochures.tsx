import { StyleSheet } from 'react-native';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { IslandPage, useChosenIsland } from './IslandPage';
import { openPDF } from './brochure.actions';
import { type BrochureIsland, type BrochureOffer, getImage, getOffers, getPDF, parseToJson } from './brochure.rules';

function PdfBrochure({ island, offer }: { island: BrochureIsland; offer: BrochureOffer }) {
  const config = useAppSelector(({ AppReducer }) => AppReducer);
  const title = parseToJson(offer.name);
  return (
    <Touchable
      accessibilityRole="link"
      aria-label={title || strings('drawer.brochure')}
      onPress={() => void openPDF(title, getPDF(config, island, offer))}
      style={styles.offer}
    >
      <VemoText center fontWeight="600">
        {title}
      </VemoText>
      <AsyncImage
        placeholderColor={Colors.white}
        placeholderImage={localAssets.imgPlaceholder}
        source={{ uri: getImage(config, island, offer) }}
        style={styles.cover}
      />
    </Touchable>
  );
}

export function PdfBrochures() {
  const island = useChosenIsland('salesData');
  return (
    <IslandPage list="salesData">
      {island && (
        <>
          <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="800" styles={styles.title}>
            {strings('brochure.infoSelectCatalog', { island: island.label })}
          </VemoText>
          {getOffers(island).map((offer) => (
            <PdfBrochure island={island} key={offer.id} offer={offer} />
          ))}
        </>
      )}
    </IslandPage>
  );
}

const styles = StyleSheet.create({
  title: { marginVertical: Style.PADDING },
  offer: { alignItems: 'center', gap: Style.PADDING_LESS5, marginBottom: Style.PADDING3 },
  cover: { width: '100%', maxWidth: 400, aspectRatio: 1 },
});
