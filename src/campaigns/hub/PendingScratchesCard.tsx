import { StyleSheet, View } from 'react-native';
import { isLoggedIn } from '@/account/session/session.rules';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { useTextScale } from '@/platform/textScale';
import { CardContainer } from '@/ui/kit/CardContainer';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { AnniversaryHeader } from '../AnniversaryHeader';
import { apiGetUnscratchedParticipations } from '../scratches/scratches.actions';
import { useAnniversaryConfig } from '../useAnniversaryConfig';

/** Number of cards, in large type on its own line. */
function CardCount({ count }: { count: number }) {
  const text = strings('pendingScratchesCard.scratchesQuantity', {
    scratchesNumber: count,
    scratch: strings(count > 1 ? 'pendingScratchesCard.scratches' : 'pendingScratchesCard.scratch'),
  });
  const [number, unit] = text.split('\n');
  // Keeps the longest word within the card, even if the phone's font size is large.
  const fontSize = Math.min(Style.FONT_SIZE_TITLE, Style.DEVICE_WIDTH / 15 / useTextScale());
  return (
    <VemoText center color={TextColors.accent} fontWeight="700" styles={{ fontSize }}>
      {strings('pendingScratchesCard.header')}
      {'\n'}
      <VemoText color={TextColors.accent} fontWeight="800" size="h1">
        {number}
      </VemoText>
      {'\n'}
      {unit}
    </VemoText>
  );
}

/** Number of cards that can be scratched, with a button to them. */
function PendingScratchesCount() {
  const loading = useLoadOnFocus(apiGetUnscratchedParticipations);
  const buttonText = useAnniversaryConfig()?.text_boton_scratch;
  const cards = useAppSelector(({ ScratchesReducer }) => ScratchesReducer.unscratchedParticipations);
  const count = cards.filter(({ isUnveiled }) => !isUnveiled).length;
  if (count === 0 || loading.failure) {
    return (
      <LoadStatus
        {...loading}
        empty={strings('pendingScratchesCard.noScratches')}
        refused={strings('pendingScratchesCard.response.onError')}
      />
    );
  }
  return (
    <>
      <CardCount count={count} />
      <VemoButton
        buttonText={buttonText || strings('pendingScratchesCard.button')}
        onPress={() => RouteManager.route(RouteManager.pendingScratches)}
      />
    </>
  );
}

/** The customer returns to this screen after the login. */
const openLogin = () => RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });

const LoginPrompt = () => (
  <>
    <VemoText center>{strings('pendingScratchesCard.notLoggedIn')}</VemoText>
    <VemoButton buttonText={strings('button.login')} onPress={openLogin} />
  </>
);

/** Header with the number of cards that can be scratched. Guests see a login button instead. */
export function PendingScratchesCard() {
  const isCustomer = useAppSelector(isLoggedIn);
  return (
    <CardContainer styles={styles.card}>
      <AnniversaryHeader style={styles.feast} />
      <View style={[styles.content, isCustomer && styles.steady]}>
        {isCustomer ? <PendingScratchesCount /> : <LoginPrompt />}
      </View>
    </CardContainer>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0 },
  feast: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  content: { justifyContent: 'center', gap: Style.PADDING, padding: Style.PADDING },
  // Reserves the height, so that the content below doesn't jump when the number loads.
  steady: { minHeight: 230 },
});
