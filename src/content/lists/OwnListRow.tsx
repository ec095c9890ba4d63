/*
 * Adds buttons for reminders, deleting and sharing to the row of one of the customer's lists.
 * Opening, reminding and sharing take the same path: they put the id in the store as
 * `listSelected`, then route to a screen that works with the selected list. Deleting passes the id
 * straight to its action instead.
 */
import { StyleSheet } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { Glyph } from '@/ui/assets';
import type { GlyphName } from '@/ui/assets/glyphSets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { SizeType } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { removeList } from './lists.actions';
import { ListType, type WishList, setListState } from './lists.state';
import { ListRow } from './ListRow';

type ActionButtonProps = { icon: GlyphName; label: string; isOn?: boolean; onPress: () => void };

/**
 * `isOn` only swaps the colors. Screen readers learn about the state from `label`, so the caller
 * has to change both together.
 */
const ActionButton = ({ icon, label, isOn = false, onPress }: ActionButtonProps) => (
  <Touchable
    accessibilityRole="button"
    aria-label={label}
    onPress={onPress}
    style={[styles.action, isOn && styles.actionOn]}
  >
    <Glyph color={isOn ? Colors.white : TextColors.accent} name={icon} size={18} />
  </Touchable>
);

/** One of the customer's lists, with its buttons. */
export function OwnListRow({ list }: { list: WishList }) {
  const dispatch = useAppDispatch();
  // The defaults cover lists that lack these fields: the title and the labels need a text, and a
  // missing flag counts as no reminders.
  const { wishlist_id, name = '', subscribed = false } = list;
  // Has to run before each route below, or the next screen would act on the list that was selected
  // last.
  const choose = () => dispatch(setListState({ prop: 'listSelected', value: wishlist_id }));
  const open = () => {
    choose();
    RouteManager.route(RouteManager.listDetail, { listType: ListType.LISTS_USER, title: name });
  };
  // The same light box switches reminders on and off. It decides by the `subscribed` flag of the
  // selected list, so no mode is passed.
  const remind = () => {
    choose();
    RouteManager.route(RouteManager.lightBoxSubscribeList);
  };
  const share = () => {
    choose();
    RouteManager.route(RouteManager.listShare);
  };
  return (
    <ListRow list={list} onOpen={open}>
      <ActionButton
        icon="calendar"
        isOn={subscribed}
        label={strings(subscribed ? 'lists.cancelSubscription' : 'lists.subscribe', { name })}
        onPress={remind}
      />
      <ActionButton
        icon="trash"
        label={`${strings('button.removeList')}, ${name}`}
        onPress={() => dispatch(removeList(wishlist_id))}
      />
      <ActionButton icon="share" label={`${strings('button.shareList')}, ${name}`} onPress={share} />
    </ListRow>
  );
}

const styles = StyleSheet.create({
  action: {
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.grayInputBorder,
    borderRadius: SizeType.BORDER_RADIUS,
  },
  actionOn: { borderColor: Colors.primary, backgroundColor: Colors.primary },
});
