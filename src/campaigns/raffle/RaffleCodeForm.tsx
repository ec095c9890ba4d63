/*
 * Registers a code for the raffle, either the one in `codeFromParams` or one that the customer
 * types. The state lives in `RegisterCodeReducer`: the typed code, its error, the loading flag and
 * the flags of both modals. Pressing the button or submitting from the keyboard dispatches
 * `registerRaffleCode`, and if the backend wants personal data first, the open form shows
 * `CampaignDataModal`. The text field and its help appear only without a given code.
 */
import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { Link } from '@/ui/kit/Link';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import type { ModalVisibilityProps } from '../CampaignModal';
import { CampaignDataModal } from './CampaignDataModal';
import { type RegisterCodeOptions, onCardFormClosed, registerRaffleCode } from './registerCode.actions';
import { type RegisterCodeState, setCodeForm } from './registerCode.state';
import { WhereIsMyCode } from './WhereIsMyCode';

/**
 * These names are keys of the state and also the `prop` that `setCodeForm` writes, so one flag is
 * enough to read and to close a modal.
 */
type ModalFlag = keyof Pick<RegisterCodeState, 'isPhysicalModalOpen' | 'isRgpdModalOpen'>;

/** Returns the props of one of the form's modals. */
function useModalProps(flag: ModalFlag): ModalVisibilityProps {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ RegisterCodeReducer }) => RegisterCodeReducer[flag]);
  // This only closes. The help modal is opened by its link, and the one for personal data by the
  // outcome of a registration.
  return { isOpen, onClose: () => dispatch(setCodeForm({ prop: flag, value: false })) };
}

/**
 * Locked while a registration runs, so that the code on screen stays the one that was sent.
 */
function CodeField({ onSubmit }: { onSubmit: () => void }) {
  const dispatch = useAppDispatch();
  const { formCode, error, loadingRegister } = useAppSelector(({ RegisterCodeReducer }) => RegisterCodeReducer);
  return (
    <TextInputSimple
      autoCapitalize="characters"
      editable={!loadingRegister}
      error={error}
      field="formCode"
      label={strings('registerCodeForRaffle.input.label')}
      onSubmitting={onSubmit}
      onValueChange={(prop, value) => dispatch(setCodeForm({ prop, value }))}
      placeholder={strings('registerCodeForRaffle.input.placeholder')}
      returnKey="done"
      value={formCode}
    />
  );
}

/** Link to an explanation of where the code is on a receipt. */
function CodeHelp() {
  const dispatch = useAppDispatch();
  const help = useModalProps('isPhysicalModalOpen');
  const open = () => dispatch(setCodeForm({ prop: 'isPhysicalModalOpen', value: true }));
  return (
    <>
      <Link onPress={open} textStyle={styles.link}>
        {strings('registerCodeForRaffle.buttonOptions.whereIsScratch')}
      </Link>
      <WhereIsMyCode {...help} />
    </>
  );
}

type RaffleCodeFormProps = RegisterCodeOptions & {
  /** Text of the button that registers the code. */
  associateToRaffleText?: string;
};

/** Enters a scratch card in the raffle: the given one, or one whose code the customer types. */
export function RaffleCodeForm({ associateToRaffleText, ...registering }: RaffleCodeFormProps) {
  const dispatch = useAppDispatch();
  const isBusy = useAppSelector(({ RegisterCodeReducer }) => RegisterCodeReducer.loadingRegister);
  // The typed code isn't an argument: the action reads `formCode` from the store. `registering`
  // holds the remaining options, such as `codeFromParams` and `onSuccessRegister`.
  const register = () => {
    Keyboard.dismiss();
    void dispatch(registerRaffleCode(registering));
  };
  const data = useModalProps('isRgpdModalOpen');
  const { codeFromParams } = registering;
  // The effect does nothing but clean up. It runs on unmount and also when the code changes, each
  // time with the earlier code: going from A1 to A2 reports A1 as closed. That matters where one
  // mounted form is reused for the next card.
  useEffect(() => () => void dispatch(onCardFormClosed(codeFromParams)), [codeFromParams, dispatch]);
  // An empty code counts as none, so the customer gets the text field.
  const isTyped = !codeFromParams;
  return (
    <View style={styles.form}>
      {isTyped && <CodeField onSubmit={register} />}
      <VemoButton
        buttonText={associateToRaffleText || strings('registerCodeForRaffle.buttonOptions.registerCode')}
        loading={isBusy}
        onPress={register}
      />
      {isTyped && <CodeHelp />}
      <CampaignDataModal {...data} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { width: '100%', gap: Style.PADDING_LESS5 },
  link: { color: TextColors.accent },
});
