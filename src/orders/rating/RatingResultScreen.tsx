import { StyleSheet } from 'react-native';
import { LinkLegalSeparator } from '@/account/consent/rgpd.rules';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useClose } from '@/app/router/useClose';
import { useAppSelector } from '@/app/store';
import { links } from '@/platform/links';
import { AddedPage } from '@/loyalty/adding/AddedPage';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';

function open(address?: string): void {
  if (address) links.open(address).catch(() => AlertManager.singleAlert(strings('error.server400')));
}

/** Thanks for an opinion about a purchase. */
export function RatingResultScreen() {
  const close = useClose();
  const polls = useAppSelector(({ AppReducer }) => AppReducer.pollsConfig);
  return (
    <AddedPage buttonText={strings('button.finish')} onPress={close}>
      <LinkLegalBySeparator
        legalText={polls?.rate_text}
        onPressLink={() => open(polls?.first_link)}
        onPressSecondLink={() => open(polls?.second_link)}
        separatorEnd={LinkLegalSeparator.END}
        separatorStart={LinkLegalSeparator.START}
        textStyle={styles.thanks}
      />
    </AddedPage>
  );
}

const styles = StyleSheet.create({ thanks: { fontSize: Style.FONT_SIZE_TITLE, textAlign: 'center' } });
