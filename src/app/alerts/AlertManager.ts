import { showDialog } from '@/platform/dialogs';
import { strings } from '@/ui/texts';

/** Opens alert dialogs with one or two buttons. Only these buttons close them. */
export const AlertManager = {
  singleAlert(message: string): void {
    showDialog('', message, [{ text: strings('button.accept') }]);
  },

  singleAlertOneButton(title: string, message: string, onPress?: () => void, text = strings('button.accept')): void {
    showDialog(title, message, [{ text, onPress }]);
  },

  singleAlertTwoButtons(
    title: string | undefined,
    message: string,
    leftText: string,
    rightText: string,
    onLeft: () => void,
    onRight: () => void,
  ): void {
    showDialog(title ?? '', message, [
      { text: leftText, onPress: onLeft, cancel: true },
      { text: rightText, onPress: onRight },
    ]);
  },
};
