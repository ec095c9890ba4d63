/*
 * Shows the types of cards that the customer owns, or an invitation to add a card. The types are
 * fetched at each focus, and the screen is drawn from the store, so a return from adding or
 * removing a card brings it up to date. What a failed request looks like depends on whether any
 * types are known.
 */
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { AddCardButton } from './AddCardButton';
import { CARD_TYPE_HEIGHT } from './cardSizes';
import { CardTypeTile } from './CardTypeTile';
import { apiGetUserCardTypes } from './wallet.actions';

/**
 * Declared outside the screen, so that the list gets the same component at each render and doesn't
 * mount it anew.
 */
const Title = () => <TitleMyAccount containerStyle={styles.title} title={strings('title.myCards')} />;

/**
 * For a wallet that is known to be empty, not for one that is still loading.
 */
const EmptyWallet = () => (
  <ScrollView contentContainerStyle={styles.content} style={styles.page}>
    <Title />
    <VemoText color={Colors.primaryText}>
      {`${strings('wallet.noCards')} `}
      <VemoText color={Colors.primary} fontWeight="600">
        {strings('button.addCard')}
      </VemoText>
    </VemoText>
    <AddCardButton />
  </ScrollView>
);

/** Types of cards that the customer has. */
export function MyAccountWalletScreen() {
  const types = useAppSelector(({ WalletReducer }) => WalletReducer.userCardTypes);
  const loading = useLoadOnFocus(apiGetUserCardTypes);

  // No types can mean three things: still loading, failed, or really none. Only the last one shows
  // the empty wallet. Known types stay on screen in the other cases, with the load's state passed
  // to the footer.
  if (types.length === 0) return loading.isLoading || loading.failure ? <LoadStatus {...loading} /> : <EmptyWallet />;

  return (
    <View style={styles.page}>
      <FlatList
        ListFooterComponent={AddCardButton}
        ListHeaderComponent={Title}
        contentContainerStyle={styles.content}
        data={types}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <CardTypeTile nextScene="myAccountWalletMyCardList" style={styles.type} type={item} />
        )}
      />
      <LoadErrorFooter {...loading} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { gap: Style.PADDING, padding: Style.PADDING },
  title: { width: '100%' },
  type: { width: '100%', height: CARD_TYPE_HEIGHT },
});
