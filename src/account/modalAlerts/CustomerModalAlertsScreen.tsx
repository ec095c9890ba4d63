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

function Picture({ path }: { path: string }) {
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost);
  return <AsyncImage placeholderColor={Colors.grayCart} source={{ uri: `${host}${path}` }} style={styles.picture} />;
}

/** Asks not to be shown the notice again. That goes out with the customer's answer to it. */
function BlockBox({ alert }: NoticeProps) {
  const dispatch = useAppDispatch();
  const isTicked = useAppSelector(({ ModalAlertsReducer }) => ModalAlertsReducer.checkBoxTerms);
  const tick = (value: boolean) => dispatch(setModalAlertsState({ prop: 'checkBoxTerms', value }));
  return (
    <SimpleCheckbox
      isActive={isTicked}
      onPressCheckbox={() => tick(!isTicked)}
      title={alert.can_block_text || strings('placeholder.notShowNoticeAgain')}
    />
  );
}

function Notice({ alert }: NoticeProps) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const { top, bottom } = useSafeAreaInsets();
  const isSending = useAppSelector(({ ModalAlertsReducer }) => ModalAlertsReducer.isPostCustomerModalAlerts);
  const isTicked = useAppSelector(({ ModalAlertsReducer }) => ModalAlertsReducer.checkBoxTerms);
  const [hasFailed, setHasFailed] = useState(false);
  const hasButton = Boolean(alert.button_text);
  // An iPhone has no Back of its own: who can't answer must not be shut in.
  const canClose = alert.can_close || !hasButton || hasFailed;

  // What was ticked for one notice counts for no other.
  useEffect(() => {
    const untick = () => void dispatch(setModalAlertsState({ prop: 'checkBoxTerms', value: false }));
    untick();
    return untick;
  }, [dispatch]);

  const answer = async () => setHasFailed(!(await dispatch(apiPostCustomerModalAlerts(alert.id, close))));
  const leave = () => {
    // Without a button, nothing else would tell the backend of the ticked box.
    if (isTicked && !hasButton) void dispatch(apiPostCustomerModalAlerts(alert.id));
    close();
  };

  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <ScrollView contentContainerStyle={styles.content}>
        <Header alert={alert} onClose={canClose ? leave : undefined} />
        {alert.image ? <Picture path={alert.image} /> : null}
        <VemoText styles={styles.message}>{alert.message}</VemoText>
        {alert.can_block ? <BlockBox alert={alert} /> : null}
      </ScrollView>
      {alert.button_text ? (
        <View style={styles.foot}>
          <VemoButton buttonText={alert.button_text} loading={isSending} onPress={() => void answer()} />
        </View>
      ) : null}
    </View>
  );
}

/** What the chain tells the customer over the whole app. */
export function CustomerModalAlertsScreen() {
  const close = useClose();
  const alert = useAppSelector(({ ModalAlertsReducer }) =>
    getModalByType(ModalAlertsReducer.dataModalAlerts, modalType.MODAL),
  );

  useEffect(() => {
    if (!alert) close();
  }, [alert, close]);

  return alert ? <Notice alert={alert} key={alert.id} /> : null;
}

const LINE = 28;
const CROSS = 20;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING, padding: Style.PADDING },
  header: { flexDirection: 'row', alignItems: 'flex-start', gap: 4 },
  // A single line is as high as the button, so that both stand side by side.
  title: { flex: 1, lineHeight: LINE, paddingVertical: (TOUCH_SIZE - LINE) / 2 },
  // The cross itself ends where the texts do.
  close: { marginRight: (CROSS - TOUCH_SIZE) / 2 },
  cross: { width: CROSS, height: CROSS, tintColor: TextColors.accent },
  picture: { width: '100%', height: 250 },
  message: { lineHeight: 22 },
  foot: { padding: Style.PADDING },
});
