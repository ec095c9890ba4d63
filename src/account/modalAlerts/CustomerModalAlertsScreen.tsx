/*
 * Shows the first full-screen notice in the store and closes itself when there is none.
 * `CustomerModalAlertsScreen` selects the notice and mounts a `Notice` for it, keyed by id, so
 * that each notice starts with fresh state. The checkbox lives in the store, where
 * `apiPostCustomerModalAlerts` reads it when an answer is sent. The answer goes out through the
 * notice's own button or, if it has none, on closing with a checked box.
 */
import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { IconButton } from '@/ui/kit/IconButton';
import { SimpleCheckbox } from '@/ui/kit/SimpleCheckbox';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { apiPostCustomerModalAlerts } from './modalAlerts.actions';
import { type ModalAlert, getModalByType, modalType, setModalAlertsState } from './modalAlerts.state';

type NoticeProps = { alert: ModalAlert };

/**
 * Without `onClose` the cross isn't drawn, so the parent decides whether the notice can be closed.
 */
function Header({ alert, onClose }: NoticeProps & { onClose?: () => void }) {
  return (
    <View style={styles.header}>
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="700" size="h4" styles={styles.title}>
        {alert.name}
      </VemoText>
      {onClose ? (
        <View style={styles.close}>
          <IconButton accessibilityLabel={strings('button.close')} onPress={onClose}>
            <Image resizeMode="contain" source={localAssets.icClose} style={styles.cross} />
          </IconButton>
        </View>
      ) : null}
    </View>
  );
}

/**
 * The path comes without a host and is appended as it is, with no slash added between the two.
 */
function NoticeImage({ path }: { path: string }) {
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost);
  return <AsyncImage placeholderColor={Colors.grayCart} source={{ uri: `${host}${path}` }} style={styles.picture} />;
}

/** Checkbox "Don't show again". Its value is sent with the customer's answer to the notice. */
function DontShowAgainCheckbox({ alert }: NoticeProps) {
  const dispatch = useAppDispatch();
  const isChecked = useAppSelector(({ ModalAlertsReducer }) => ModalAlertsReducer.checkBoxTerms);
  const check = (value: boolean) => dispatch(setModalAlertsState({ prop: 'checkBoxTerms', value }));
  return (
    <SimpleCheckbox
      isActive={isChecked}
      onPressCheckbox={() => check(!isChecked)}
      title={alert.can_block_text || strings('placeholder.notShowNoticeAgain')}
    />
  );
}

function Notice({ alert }: NoticeProps) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const { top, bottom } = useSafeAreaInsets();
  const isSending = useAppSelector(({ ModalAlertsReducer }) => ModalAlertsReducer.isPostCustomerModalAlerts);
  const isChecked = useAppSelector(({ ModalAlertsReducer }) => ModalAlertsReducer.checkBoxTerms);
  // Local to the mounted notice, so a failure with one notice doesn't give the next one a close
  // button.
  const [hasFailed, setHasFailed] = useState(false);
  // An empty text counts as no button, in line with the condition that draws the button below.
  const hasButton = Boolean(alert.button_text);
  // iPhones have no back button: if the notice's button is missing or has failed, the customer needs a close button.
  const canClose = alert.can_close || !hasButton || hasFailed;

  // Every notice starts with an unchecked box.
  useEffect(() => {
    // Also runs as cleanup on unmount. A box left checked in the store could otherwise be sent
    // with a later answer that shows no checkbox.
    const uncheck = () => void dispatch(setModalAlertsState({ prop: 'checkBoxTerms', value: false }));
    uncheck();
    return uncheck;
  }, [dispatch]);

  // Passes `close` to the action, which calls it only after the answer was saved. On failure the
  // notice stays open, and `hasFailed` makes the close button appear. A later success sets it back
  // to false.
  const sendAnswer = async () => setHasFailed(!(await dispatch(apiPostCustomerModalAlerts(alert.id, close))));
  // Sends before it closes, and the order matters: the action reads the checkbox from the store as
  // soon as it is dispatched, while closing unmounts the notice, which clears the box. The request
  // isn't awaited, so a slow or failed one doesn't keep the notice open.
  const closeNotice = () => {
    // The notice's own button sends the checked box. If there is none, closing the notice does.
    if (isChecked && !hasButton) void dispatch(apiPostCustomerModalAlerts(alert.id));
    close();
  };

  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <ScrollView contentContainerStyle={styles.content}>
        <Header alert={alert} onClose={canClose ? closeNotice : undefined} />
        {alert.image ? <NoticeImage path={alert.image} /> : null}
        <VemoText styles={styles.message}>{alert.message}</VemoText>
        {alert.can_block ? <DontShowAgainCheckbox alert={alert} /> : null}
      </ScrollView>
      {alert.button_text ? (
        <View style={styles.foot}>
          <VemoButton buttonText={alert.button_text} loading={isSending} onPress={() => void sendAnswer()} />
        </View>
      ) : null}
    </View>
  );
}

/** Full-screen notice from the chain. */
export function CustomerModalAlertsScreen() {
  const close = useClose();
  const alert = useAppSelector(({ ModalAlertsReducer }) =>
    getModalByType(ModalAlertsReducer.dataModalAlerts, modalType.MODAL),
  );

  // Closing is navigation, so it happens in an effect and not during render. It also covers a
  // refetch that removes the notice while the screen is open.
  useEffect(() => {
    if (!alert) close();
  }, [alert, close]);

  // The key remounts `Notice` when another id takes its place, which resets `hasFailed` and the
  // checkbox. New data for the same id keeps both.
  return alert ? <Notice alert={alert} key={alert.id} /> : null;
}

/**
 * Subtracted from the touch size to center one line of the title. If `TOUCH_SIZE` were 44, the
 * padding would be (44 - 28) / 2 = 8 above and below.
 */
const TITLE_LINE_HEIGHT = 28;
/**
 * Smaller than the touch area, so the margin derived from it is negative and moves the button
 * outwards. With a `TOUCH_SIZE` of 44 it would be (20 - 44) / 2 = -12.
 */
const CLOSE_ICON_SIZE = 20;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING, padding: Style.PADDING },
  header: { flexDirection: 'row', alignItems: 'flex-start', gap: 4 },
  // Aligns a single line with the close button.
  title: { flex: 1, lineHeight: TITLE_LINE_HEIGHT, paddingVertical: (TOUCH_SIZE - TITLE_LINE_HEIGHT) / 2 },
  // Aligns the icon with the texts. The button around it is larger.
  close: { marginRight: (CLOSE_ICON_SIZE - TOUCH_SIZE) / 2 },
  cross: { width: CLOSE_ICON_SIZE, height: CLOSE_ICON_SIZE, tintColor: TextColors.accent },
  picture: { width: '100%', height: 250 },
  message: { lineHeight: 22 },
  foot: { padding: Style.PADDING },
});
