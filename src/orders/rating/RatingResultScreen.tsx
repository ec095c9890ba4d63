import { StyleSheet, View } from 'react-native';
import { LinkLegalSeparator } from '@/account/consent/rgpd.rules';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useClose } from '@/app/router/useClose';
import { useAppSelector } from '@/app/store';
import { links } from '@/platform/links';
import { FormPage } from '@/ui/forms/FormPage';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { VemoButton } from '@/ui/kit/VemoButton';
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
    <FormPage>
      <View style={styles.content}>
        <LinkLegalBySeparator
          legalText={polls?.rate_text}
          onPressLink={() => open(polls?.first_link)}
          onPressSecondLink={() => open(polls?.second_link)}
          separatorEnd={LinkLegalSeparator.END}
          separatorStart={LinkLegalSeparator.START}
          textStyle={styles.thanks}
        />
        <VemoButton buttonText={strings('button.finish')} onPress={close} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Style.PADDING },
  thanks: { fontSize: Style.FONT_SIZE_TITLE, textAlign: 'center' },
});
