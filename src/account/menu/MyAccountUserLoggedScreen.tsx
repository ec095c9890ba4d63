/*
 * Renders the account menu under a welcome title. The configuration, login state, unread alerts
 * and tracking consent from the store go into `getMenuEntries`, so a change to one of them
 * rebuilds the entries on the next render. The screen keeps only the title of the open section and
 * gives each entry an `isOpen` flag and a toggle. An entry with rows uses that toggle, while an
 * entry without rows dispatches its own action. Below the list, logged-in customers get a logout
 * button and guests an empty space.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { Touchable } from '@/ui/kit/Touchable';
import { ExpandedSection } from '@/ui/kit/ExpandedSection';
import { ExpandableList } from '@/ui/kit/ExpandableList';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { toSentenceCase } from '../login/login.rules';
import { isLoggedIn } from '../session/session.rules';
import { confirmLogout } from './menu.actions';
import { type MenuEntry, type MenuConditions, getMenuEntries } from './menu.rows';
import { MyAccountMenuRow } from './MyAccountMenuRow';
import { MyAccountSectionHeader } from './MyAccountSectionHeader';

/**
 * Selects each value separately. The object itself is new on every render, so selecting it as a
 * whole would make every store change look like a new value.
 */
const useMenuConditions = (): MenuConditions => ({
  config: useAppSelector(({ AppReducer }) => AppReducer),
  isLoggedIn: useAppSelector(isLoggedIn),
  unreadAlerts: useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.unreadAlerts),
  isTracked: useAppSelector(({ ConsentModeReducer }) => ConsentModeReducer.iosStatusTracking === 'granted'),
});

/**
 * Without a stored name, as for a guest, the title falls back to a greeting that needs no name.
 */
function WelcomeTitle() {
  const name = useAppSelector(({ AccessDataReducer }) => AccessDataReducer.nameOriginal);
  return (
    <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="700" size="h4" styles={styles.welcome}>
      {name ? strings('title.welcomeUser', { name: toSentenceCase(name) }) : strings('title.welcome')}
    </VemoText>
  );
}

/**
 * A press only asks for confirmation. `confirmLogout` dispatches the logout itself from the
 * dialog's callback.
 */
function LogoutButton() {
  const dispatch = useAppDispatch();
  return (
    <Touchable accessibilityRole="button" onPress={() => dispatch(confirmLogout())} style={styles.logout}>
      <Glyph color={TextColors.quiet} name="close" size={28} />
      <VemoText color={TextColors.text}>{strings('button.logout')}</VemoText>
    </Touchable>
  );
}

type MenuEntryRowProps = { entry: MenuEntry; isOpen: boolean; onToggle: () => void };

function MenuEntryRow({ entry, isOpen, onToggle }: MenuEntryRowProps) {
  const dispatch = useAppDispatch();
  // The presence of `rows` tells a section from a single row, not their number: a section with an
  // empty list still expands and collapses.
  if (!('rows' in entry)) {
    const { open } = entry;
    // Without `open` the header gets no `onPress` at all, as with the delivery entry when its
    // configuration names no CMS page.
    return <MyAccountSectionHeader entry={entry} onPress={open && (() => dispatch(open))} />;
  }
  return (
    <>
      <MyAccountSectionHeader entry={entry} isOpen={isOpen} onPress={onToggle} />
      {isOpen && (
        <View style={styles.rows}>
          {entry.rows.map((row, index) => (
            <MyAccountMenuRow key={`${row.title} ${index}`} row={row} />
          ))}
        </View>
      )}
    </>
  );
}

const Separator = () => <View style={styles.line} />;

/** Menu of the tab "More", also for guests. At most one section is open, initially the first. */
export function MyAccountUserLoggedScreen() {
  const conditions = useMenuConditions();
  const entries = getMenuEntries(conditions);
  // Holds a title, not an index or an entry: entries are rebuilt on each render and may appear or
  // vanish, for example on login. `undefined` means that all sections are closed. Titles also
  // serve as list keys, so two entries must not share one.
  const [open, setOpen] = useState(entries[0]?.title);
  return (
    <View style={styles.screen}>
      <WelcomeTitle />
      <ExpandableList
        ItemSeparatorComponent={Separator}
        ListFooterComponent={conditions.isLoggedIn ? LogoutButton : FooterSpace}
        data={entries}
        initialNumToRender={entries.length}
        keyExtractor={({ title }) => title}
        renderEntry={(entry, reveal) => (
          <ExpandedSection reveal={entry.title === open ? reveal : undefined}>
            <MenuEntryRow
              entry={entry}
              isOpen={entry.title === open}
              onToggle={() => setOpen(entry.title === open ? undefined : entry.title)}
            />
          </ExpandedSection>
        )}
      />
    </View>
  );
}

/**
 * A component at module level keeps its identity between renders, so the list doesn't remount its
 * footer each time.
 */
const FooterSpace = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  welcome: { paddingHorizontal: Style.PADDING, paddingVertical: Style.PADDING_LESS8 },
  rows: { paddingBottom: Style.PADDING_LESS5, backgroundColor: Colors.graySoft },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.grayHeader },
  logout: { alignSelf: 'center', alignItems: 'center', gap: 8, padding: Style.PADDING },
  gap: { height: Style.PADDING3 },
});
