/*
 * Shows the chain's lists under category headings and opens the one that is tapped.
 * `getWishListsVMGrouped` turns the lists in the store into groups, and each group, with its
 * heading and rows, is one item of the outer list. The rows get no buttons here, unlike those of
 * the customer's own lists.
 */
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadedList } from '@/ui/kit/LoadedList';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { apiGetWishListsVM } from './lists.actions';
import { getWishListsVMGrouped } from './lists.rules';
import { ListType, type WishList, setListState } from './lists.state';
import { ListRow } from './ListRow';

/** The chain's ready-made lists, grouped by category. */
export function ListsVMScreen() {
  const dispatch = useAppDispatch();
  const lists = useAppSelector(({ ListsReducer }) => ListsReducer.dataListVM);
  const loading = useLoad(apiGetWishListsVM);
  const open = ({ wishlist_id, name }: WishList) => {
    // Must come before the route: the detail screen takes its list from `listSelected`, not from a
    // parameter. It also needs the matching `listType`, or it would look for this id among the
    // customer's own lists.
    dispatch(setListState({ prop: 'listSelected', value: wishlist_id }));
    RouteManager.route(RouteManager.listDetail, { listType: ListType.LISTS_VM, title: name });
  };
  // A group with an empty key gets no heading, but its rows still appear. The keys must differ
  // between groups, as they also identify the items of the outer list.
  return (
    <LoadedList
      contentStyle={styles.content}
      data={getWishListsVMGrouped(lists)}
      empty={strings('lists.emptyList')}
      header={
        <TitleMyAccount
          containerStyle={styles.title}
          title={strings('title.listsVM', { appName: strings('global.appName') })}
        />
      }
      keyExtractor={({ key }) => key}
      loading={loading}
      renderItem={({ item }) => (
        <View style={styles.group}>
          {item.key ? (
            <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="700">
              {item.key}
            </VemoText>
          ) : null}
          {item.value.map((list) => (
            <ListRow key={list.wishlist_id} list={list} onOpen={() => open(list)} />
          ))}
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: Style.PADDING, paddingHorizontal: Style.PADDING },
  title: { width: '100%' },
  group: { marginTop: Style.PADDING },
});
