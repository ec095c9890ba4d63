import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { WrongFieldsNote } from '@/ui/forms/WrongFieldsNote';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';

type InvoicePageProps = {
  children: ReactNode;
  /** Text above the button. */
  note?: string;
  onSend: () => void;
};

/** Page with a form, for both steps of an invoice request. */
export function InvoicePage({ children, note, onSend }: InvoicePageProps) {
  const { error, isLoading } = useAppSelector(({ RequestInvoiceReducer }) => RequestInvoiceReducer);
  return (
    <FormPage>
      <View style={styles.content}>
        <View>{children}</View>
        {error && <WrongFieldsNote />}
        {note ? (
          <VemoText color={TextColors.quiet} size="small">
            {note}
          </VemoText>
        ) : null}
        <VemoButton buttonText={strings('requestInvoice.textButtonSendInvoice')} loading={isLoading} onPress={onSend} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({ content: { gap: Style.PADDING_LESS0, paddingTop: Style.PADDING_LESS5 } });
