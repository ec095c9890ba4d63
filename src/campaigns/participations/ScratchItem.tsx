/*
 * Draws one scratched card: a container with a header, a separator and the details. Whether
 * `associated_raffle` is truthy decides the colors, the icon, the header's small text, and whether
 * the details end with raffle lines or with a button. The texts that the campaign can change come
 * from its configuration, which may still be undefined while the card is drawn. The button hands
 * the card's `participation_id` to `openRaffleForm`; nothing here changes the card itself.
 */
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { Id } from '@/api/parser';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { CardContainer } from '@/ui/kit/CardContainer';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { openRaffleForm } from '../raffle/registerCode.actions';
import type { Participation } from '../scratches/scratches.state';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import { scratchTitleByPrizeRedeemed } from './participations.rules';

/**
 * The string values serve as keys of the two tables below, so a further type needs an entry in
 * both. Without one, the border would get an undefined color and the header an undefined image
 * source.
 */
const ScratchType = Object.freeze({ IN_RAFFLE: 'WITH_REDEEM', NOT_IN_RAFFLE: 'WITHOUT_REDEEM' });

const ColorByScratchType = { [ScratchType.IN_RAFFLE]: Colors.third, [ScratchType.NOT_IN_RAFFLE]: Colors.yellowAdvice };

const ScratchTypeIcon = {
  [ScratchType.IN_RAFFLE]: localAssets.icInRaffle,
  [ScratchType.NOT_IN_RAFFLE]: localAssets.icNotInRaffle,
};

type CardProps = { card: Participation };

/**
 * A missing `associated_raffle` counts as not in a raffle, so such a card gets the button. The
 * list's filter for cards outside the raffle is stricter: it wants exactly `false`.
 */
const getScratchType = (card: Participation) =>
  card.associated_raffle ? ScratchType.IN_RAFFLE : ScratchType.NOT_IN_RAFFLE;

/**
 * The title depends on `has_prize` first: without a prize, `redeemed_prize` is ignored, and with a
 * prize, a missing `redeemed_prize` gives the title for an unredeemed one. The small text has no
 * local fallback, so it stays empty until the campaign configuration is there.
 */
function CardHeader({ card }: CardProps) {
  const campaign = useAnniversaryConfig();
  return (
    <View style={styles.beside}>
      <Image aria-hidden resizeMode="contain" source={ScratchTypeIcon[getScratchType(card)]} style={styles.picture} />
      <View style={styles.text}>
        <VemoText accessibilityRole="header" fontWeight="500">
          {strings(scratchTitleByPrizeRedeemed(card.has_prize, card.redeemed_prize))}
        </VemoText>
        <VemoText size="small">
          {card.associated_raffle ? campaign?.text_card_raffle : campaign?.text_card_not_raffle}
        </VemoText>
      </View>
    </View>
  );
}

/** Name and image of a prize. */
const Prize = ({ name, picture }: { name: string; picture?: string }) => (
  <View style={[styles.beside, styles.prize]}>
    {picture ? (
      <View aria-hidden>
        <AsyncImage resizeMode="cover" source={{ uri: picture }} style={styles.prizePicture} />
      </View>
    ) : null}
    <VemoText fontWeight="500" styles={styles.text}>
      {strings('pendingScratchesCarousel.afterParticipation.banner.wonPrize.subtitle', { prizeName: name })}
    </VemoText>
  </View>
);

type InfoLineProps = { name: string; value?: Id; isStrong?: boolean };

/**
 * The explicit `{' '}` is needed because JSX drops the line break after the colon; without it,
 * name and value would stick together. If `value` is undefined, the name and the colon still
 * appear.
 */
const InfoLine = ({ name, value, isStrong = false }: InfoLineProps) => (
  <VemoText size="small">
    {name}:{' '}
    <VemoText fontWeight={isStrong ? '500' : '400'} size="small">
      {value}
    </VemoText>
  </VemoText>
);

/**
 * Returns a fragment, so that both lines are direct children of the `content` view and get its gap
 * of 6.
 */
const RaffleDetails = ({ card }: CardProps) => (
  <>
    <InfoLine isStrong name={strings('scratchesList.cardTexts.infoProps.monthlyRaffle')} value={card.week_title} />
    <VemoText size="small">{strings('scratchesList.cardTexts.infoProps.inFinalRaffle')}</VemoText>
  </>
);

function EnterRafflePrompt({ card }: CardProps) {
  const configured = useAnniversaryConfig()?.text_boton;
  // `||` instead of `??` makes an empty configured text fall back to the local one, too, so the
  // button doesn't lose its label.
  const buttonText = configured || strings('scratchesList.cardTexts.button.associateToRafffle');
  // A list can hold many of these buttons with the same text. The accessibility label adds the id
  // to tell them apart for screen readers: the text "Enter" on card A1 is read as "Enter, A1".
  return (
    <>
      <VemoText size="small">{strings('scratchesList.cardTexts.notInRaffleInfo')}</VemoText>
      <VemoButton
        accessibilityLabel={`${buttonText}, ${card.participation_id}`}
        buttonStyle={styles.button}
        buttonText={buttonText}
        fullWidth={false}
        onPress={() => openRaffleForm(card.participation_id)}
        textSize="small"
      />
    </>
  );
}

/**
 * The prize block needs both `has_prize` and a prize name. With `has_prize` but no name, the
 * header still announces a prize and the block is left out; a name without `has_prize` isn't shown
 * at all.
 */
const CardContent = ({ card }: CardProps) => (
  <View style={styles.content}>
    {card.has_prize && card.prize ? <Prize name={card.prize} picture={card.prize_image_url} /> : null}
    <InfoLine name={strings('scratchesList.cardTexts.infoProps.date')} value={card.participation_date} />
    <InfoLine name={strings('scratchesList.cardTexts.infoProps.code')} value={card.participation_id} />
    {card.associated_raffle ? <RaffleDetails card={card} /> : <EnterRafflePrompt card={card} />}
  </View>
);

/** A scratched card: its prize, and whether it takes part in a raffle. */
export const ScratchItem = memo(function ScratchItem({ card }: CardProps) {
  // One color marks both the left edge and the separator. Because of `memo`, a new filter in the
  // list doesn't redraw the cards that stay visible, as filtering passes on the same card objects.
  // A card must therefore be replaced, not mutated, for a change to show.
  const borderColor = ColorByScratchType[getScratchType(card)];
  return (
    <CardContainer styles={[styles.card, { borderLeftColor: borderColor }]}>
      <CardHeader card={card} />
      <View style={[styles.line, { borderColor }]} />
      <CardContent card={card} />
    </CardContainer>
  );
});

/**
 * `card` sets the width of the left edge, while its color is added at render. `text` takes the
 * width that the picture leaves free, so long texts wrap instead of pushing out of the row.
 */
const styles = StyleSheet.create({
  card: { gap: 10, borderLeftWidth: 8 },
  beside: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: 48, height: 48 },
  text: { flex: 1, gap: 2 },
  prize: { padding: 8, borderRadius: 8, backgroundColor: Colors.lightGreenRaffle },
  prizePicture: { width: 72, height: 56, borderRadius: 6 },
  line: { borderBottomWidth: 1 },
  content: { gap: 6 },
  button: { minHeight: TOUCH_SIZE, alignSelf: 'flex-start', marginTop: 6, paddingHorizontal: Style.PADDING },
});
