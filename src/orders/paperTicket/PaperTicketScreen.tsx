import { useCallback, useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isSameId } from '@/api/parser';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getSelectedTicketId } from '../tickets/digitalTicket.state';
import { PaperTicketHeader } from './PaperTicketHeader';
import { PaperTicketItems } from './PaperTicketItems';
import { PaperTicketPromotions } from './PaperTicketPromotions';
import { PaperTicketTextLine } from './PaperTicketTextLine';
import { loadPaperTicket } from './paperTicket.actions';
import { hasRaffle } from './paperTicket.rules';
import { type PaperTicket, clearPaperTicket } from './paperTicket.state';

const PaperTicketInformation = ({ ticket }: { ticket: PaperTicket }) => (
  <View>
    <PaperTicketTextLine isCentered>{ticket.after_pay_text}</PaperTicketTextLine>
    <PaperTicketTextLine isCentered>
      {[ticket.merchant_type, ticket.bill_text].filter(Boolean).join(' - ')}
    </PaperTicketTextLine>
  </View>
);

const AsteriskLine = () => (
  <PaperTicketTextLine aria-hidden ellipsizeMode="clip" isCentered numberOfLines={1} style={styles.stars}>
    {'*'.repeat(44)}
  </PaperTicketTextLine>
);

const PaperTicketParticipations = ({ ticket }: { ticket: PaperTicket }) => (
  <View>
    <AsteriskLine />
    <PaperTicketTextLine isCentered isTitle>
      {ticket.raffle_title}
    </PaperTicketTextLine>
    <PaperTicketTextLine isCentered style={styles.raffle}>
      {ticket.anniversary_text}
    </PaperTicketTextLine>
    <AsteriskLine />
  </View>
);

/** A receipt as the till printed it. */
export function PaperTicketScreen() {
  // Remember the purchase's id: another purchase can be opened on top.
  const [id] = useState(useAppSelector(({ DigitalTicketReducer }) => getSelectedTicketId(DigitalTicketReducer) ?? ''));
  const dispatch = useAppDispatch();
  const ticket = useAppSelector(({ PaperTicketReducer: { dataPaperTickets, entityId } }) =>
    isSameId(entityId, id) ? dataPaperTickets : undefined,
  );
  const loading = useLoadOnFocus(useCallback(() => loadPaperTicket(id), [id]));
  // Clear the ticket of the last visit, so that each visit fetches it again.
  useLayoutEffect(() => void dispatch(clearPaperTicket()), [dispatch]);
  const { bottom } = useSafeAreaInsets();
  if (!ticket) return <LoadStatus {...loading} />;
  return (
    <ScrollView
      contentContainerStyle={[styles.content, { paddingBottom: bottom + Style.PADDING }]}
      style={styles.page}
      tabIndex={0}
    >
      <View style={styles.paper}>
        <PaperTicketHeader ticket={ticket} />
        <PaperTicketItems ticket={ticket} />
        <PaperTicketInformation ticket={ticket} />
        <PaperTicketPromotions ticket={ticket} />
        {hasRaffle(ticket) && <PaperTicketParticipations ticket={ticket} />}
        <VemoText center color={Colors.primary}>
          {ticket.back_legal_text}
        </VemoText>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.grayCart },
  content: { alignItems: 'center', padding: Style.PADDING_LESS5 },
  paper: {
    width: '100%',
    maxWidth: 420,
    gap: Style.PADDING,
    paddingVertical: Style.PADDING,
    paddingHorizontal: Style.PADDING_LESS0,
    backgroundColor: Colors.white,
  },
  stars: { fontSize: Style.FONT_SIZE_SMALLER },
  raffle: { marginVertical: Style.PADDING_LESS0 },
});
