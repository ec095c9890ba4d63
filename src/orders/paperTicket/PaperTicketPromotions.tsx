/*
 * Renders the lower part of a paper ticket: discounts that were applied, the code of the purchase
 * itself, and promotions for the next purchase. The two kinds of QR code take different paths. The
 * purchase's code is an image that is loaded from a URL with an access token from the store, while
 * a promotion's code is drawn on the device from a value inside its description.
 */
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { CardQrCode } from '@/loyalty/qrCode/CardQrCode';
import { getQrImageSource, getQrImageUrl } from '@/loyalty/qrCode/qrImage';
import { QrCode } from '@/ui/kit/QrCode';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { PaperTicketRow, PaperTicketTextLine } from './PaperTicketTextLine';
import { splitAtQrCode, formatSum } from './paperTicket.rules';
import type { PaperTicket, TicketPromotion } from './paperTicket.state';

/**
 * Shared by the loaded and the drawn QR codes, so that both have the same size.
 */
const CODE_SIZE = 100;

/**
 * The total is added up here from the single amounts: 1,00 and 0,50 give 1,50. The caller leaves
 * out the whole block if the list is empty, so a heading with no promotions below it can't appear.
 */
const AppliedPromotions = ({ promotions }: { promotions: readonly TicketPromotion[] }) => (
  <View style={styles.applied}>
    <PaperTicketRow hasLineBelow isWide label={strings('paperTicket.appliedPromotion').toUpperCase()} />
    {promotions.map(({ description = '', amount }, index) => (
      <PaperTicketRow amount={amount} isWide key={index} label={description} />
    ))}
    <PaperTicketRow
      amount={formatSum(promotions.map(({ amount }) => amount))}
      isTitle
      label={strings('paperTicket.totalPromotion').toUpperCase()}
    />
  </View>
);

/** QR code that identifies the purchase. */
function TicketCode({ fileName }: { fileName?: string }) {
  // Without a URL, the component renders nothing, and the texts around the code move together.
  const url = useAppSelector((state) => getQrImageUrl(state, 'tickets', fileName));
  const token = useAppSelector(({ AppReducer }) => AppReducer.qrAccessToken ?? '');
  return url ? <CardQrCode source={getQrImageSource(url, token)} style={styles.code} /> : null;
}

/** Promotion for the next purchase. */
function NextPurchasePromotion({ description }: TicketPromotion) {
  // The description "3 € OFF#QR#12345#/QR#FOR 30 DAYS" becomes the text "3 € OFF", a QR code with
  // the value 12345, and the text "FOR 30 DAYS". If the closing marker is missing, as in
  // "HALF#QR#DONE", the description stays visible as plain text and no code is drawn.
  const { above, code, below } = splitAtQrCode(description);
  return (
    <View style={styles.centered}>
      <PaperTicketTextLine isCentered>{above}</PaperTicketTextLine>
      {code ? <QrCode onError={() => {}} size={CODE_SIZE} value={code} /> : null}
      <PaperTicketTextLine isCentered>{below}</PaperTicketTextLine>
    </View>
  );
}

/** Applied discounts, the ticket's QR code and promotions for the next purchase. */
export const PaperTicketPromotions = ({ ticket }: { ticket: PaperTicket }) => (
  <View style={styles.promotions}>
    {ticket.applied_promotions?.length ? <AppliedPromotions promotions={ticket.applied_promotions} /> : null}
    <View style={styles.centered}>
      <PaperTicketTextLine isCentered>{ticket.special_text}</PaperTicketTextLine>
      <TicketCode fileName={ticket.ticket_qr} />
      <PaperTicketTextLine isCentered>{ticket.document_text}</PaperTicketTextLine>
    </View>
    <PaperTicketTextLine isCentered>{ticket.bp_data}</PaperTicketTextLine>
    {ticket.obtained_promotions?.map((promotion, index) => (
      <NextPurchasePromotion {...promotion} key={index} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  promotions: { gap: Style.PADDING },
  applied: { gap: 3 },
  centered: { alignItems: 'center', gap: Style.PADDING_LESS5 },
  code: { width: CODE_SIZE, height: CODE_SIZE },
});
