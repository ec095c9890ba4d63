/*
 * Shows a success page whose text and two links come from the configuration in the store. Both the
 * text and the links are optional, so the page and its finish button also work before a
 * configuration is there.
 */
import { StyleSheet } from 'react-native';
import { LinkLegalSeparator } from '@/account/consent/rgpd.rules';
import { openUrl } from '@/account/menu/menu.actions';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { SuccessPage } from '@/ui/kit/SuccessPage';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';

/** Thanks the customer for a rating. */
export function RatingResultScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  // The text is passed along with the separators for its links, and each of the two links has its
  // own handler. Both handlers open their address through the openUrl action.
  const polls = useAppSelector(({ AppReducer }) => AppReducer.pollsConfig);
  return (
    <SuccessPage buttonText={strings('button.finish')} onPress={close}>
      <LinkLegalBySeparator
        legalText={polls?.rate_text}
        onPressLink={() => void dispatch(openUrl(polls?.first_link ?? ''))}
        onPressSecondLink={() => void dispatch(openUrl(polls?.second_link ?? ''))}
        separatorEnd={LinkLegalSeparator.END}
        separatorStart={LinkLegalSeparator.START}
        textStyle={styles.thanks}
      />
    </SuccessPage>
  );
}

const styles = StyleSheet.create({ thanks: { fontSize: Style.FONT_SIZE_TITLE, textAlign: 'center' } });
