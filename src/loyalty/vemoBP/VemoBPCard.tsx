/*
 * Draws a card of the partner's plan: a picture with the QR code in its corner, two balances, and
 * the expiry texts that exist. The card comes as a prop, while the image's URL and token are read
 * from the store. A failed image is remembered inside `QrCodeCard`, which has the file name as its
 * key, so another file starts without the old failure.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getGiftOrFuelCardQrSource, getQrImageUrl } from '../qrCode/qrImage';
import type { VemoBPBalanceInfo, VemoBPUserCard } from './vemoBP.state';

/**
 * An error sets `isBroken`, which takes the source away and shows the retry. The retry clears the
 * flag, so the source returns and the image can load again. Without a URL there is no source
 * either, and the placeholder is all there is to show.
 */
function QrCodeCard({ file }: { file?: string }) {
  const url = useAppSelector((state) => getQrImageUrl(state, 'bp_cards', file));
  const token = useAppSelector(({ AppReducer }) => AppReducer.qrAccessToken ?? '');
  const [isBroken, setIsBroken] = useState(false);
  return (
    <>
      <View style={styles.card}>
        <Image aria-hidden resizeMode="cover" source={localAssets.imgCardBP} style={styles.background} />
        <View style={styles.corner}>
          <AsyncImage
            callBackError={() => setIsBroken(true)}
            placeholderColor="transparent"
            placeholderImage={localAssets.icVemo}
            source={url && !isBroken ? getGiftOrFuelCardQrSource(url, token) : undefined}
            style={styles.code}
          />
        </View>
      </View>
      {isBroken ? <LoadStatus failure="refused" isInline onRetry={() => setIsBroken(false)} /> : null}
    </>
  );
}

type BalanceProps = { balance?: VemoBPBalanceInfo; caption: string };

/**
 * `||` instead of `??` makes an empty amount appear as "0 €", just like a missing one.
 * `accessible` joins the amount and its caption into one element, so that a screen reader reads
 * them together.
 */
const Balance = ({ balance, caption }: BalanceProps) => (
  <View accessible style={styles.balance}>
    <View style={styles.amount}>
      <VemoText center color={Colors.white} fontWeight="700" size="h4">
        {balance?.total_amount || '0 €'}
      </VemoText>
    </View>
    <VemoText center size="small">
      {caption}
    </VemoText>
  </View>
);

/** Card of the partner's plan: QR code for the till, balances and their expiry dates. */
export const VemoBPCard = ({ card }: { card: VemoBPUserCard }) => (
  <View style={styles.all}>
    <QrCodeCard file={card.bp_card_qr} key={card.bp_card_qr} />
    <VemoText accessibilityRole="header" center fontWeight="700">
      {strings('vemoBP.available')}
    </VemoText>
    <View style={styles.balances}>
      <Balance balance={card.vm_balance_info} caption={strings('vemoBP.inVelmarket')} />
      <Balance balance={card.bp_balance_info} caption={strings('vemoBP.atBPServiceStations')} />
    </View>
    {[card.vm_balance_info, card.bp_balance_info].map((balance, index) =>
      balance?.expiration_text ? (
        <VemoText center fontWeight="700" key={index} size="small">
          {balance.expiration_text}
        </VemoText>
      ) : null,
    )}
  </View>
);

/**
 * Calculated once, when the module loads. For a device width of 392, the card is 392 / 1.4 = 280
 * wide and 280 / 1.586 = about 177 high.
 */
const CARD_WIDTH = Style.DEVICE_WIDTH / 1.4;

/**
 * `overflow: 'hidden'` cuts the background to the card's round corners. The sizes in `corner` are
 * relative to the card: on one of 280 by 177, the code's area is 112 wide and about 97 high.
 */
const styles = StyleSheet.create({
  all: { gap: Style.PADDING_LESS8, alignItems: 'center' },
  card: { width: CARD_WIDTH, height: CARD_WIDTH / 1.586, borderRadius: 12, overflow: 'hidden' },
  background: { position: 'absolute', width: '100%', height: '100%' },
  corner: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: '40%',
    height: '55%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  code: { width: '90%', height: '90%' },
  balances: { flexDirection: 'row', gap: 12, width: '100%' },
  balance: { flex: 1, gap: 6 },
  amount: {
    paddingHorizontal: 8,
    paddingVertical: 14,
    borderRadius: 10,
    backgroundColor: Colors.primary,
  },
});
