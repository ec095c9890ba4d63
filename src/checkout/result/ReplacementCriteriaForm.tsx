/*
 * Loads the customer's saved criterion, lets them pick another one and saves it. The pick lives in
 * the component and the saved value in the store; the picker shows the pick if there is one. There
 * are two ways to save: the button, which reports success through `onSaved`, and, if
 * `savesOnClose` is set, a silent save when the form or the app closes.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { apiGetCustomerExtraInfo, getArrayPickerReplacementCriteria } from '@/account/session/extraInfo.actions';
import type { Id } from '@/api/parser';
import { useIsAppInBackground } from '@/app/router/useIsVisible';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import { NO_CRITERION, saveReplacementCriterion, saveSelectedCriterion } from './replacementCriteria.actions';

type ReplacementCriteriaFormProps = {
  /**
   * Called only after the button's save has succeeded, not after a save on closing.
   */
  onSaved?: () => void;
  /** Also saves the selection when the form or the app closes, without "Update". Default: false. */
  savesOnClose?: boolean;
};

/** Lets the customer decide what the shop does if a product is out of stock. */
export function ReplacementCriteriaForm({ onSaved, savesOnClose = false }: ReplacementCriteriaFormProps) {
  const dispatch = useAppDispatch();
  const options = useAppSelector(({ AppReducer }) => AppReducer.productReplaceOptions);
  const { criteriaValue: saved, isLoading } = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer);
  // Keep the selection here, so that a refetch can't overwrite it.
  const [chosen, setChosen] = useState<Id>();
  const isAway = useIsAppInBackground();
  // An effect event reads the latest `chosen` without being a dependency. If `chosen` were a
  // dependency of the effect below, its cleanup would run, and save, at each new selection.
  const close = useEffectEvent(() => dispatch(saveSelectedCriterion(chosen)));
  useEffect(() => void dispatch(apiGetCustomerExtraInfo()), [dispatch]);
  // The cleanup runs on unmount and when the app goes to the background. While the app is away no
  // cleanup is registered, so closing it then doesn't save again.
  useEffect(() => (savesOnClose && !isAway ? () => close() : undefined), [isAway, savesOnClose]);

  const value = chosen ?? saved;
  // The store holds the new criterion before `onSaved` runs. If the parent then removes the form,
  // the save on closing finds the same value and sends nothing.
  const save = async () => {
    if (await dispatch(saveReplacementCriterion(value))) onSaved?.();
  };
  // The button stays disabled while the placeholder '0' is selected, so it can't be sent.
  return (
    <View style={styles.form}>
      <TextInputLayoutPickerItem
        data={getArrayPickerReplacementCriteria(options ?? [])}
        field="criteriaValue"
        idSelect={value}
        onChange={(_, criterion) => setChosen(criterion)}
      />
      <VemoText color={TextColors.quiet} size="small">
        {strings('replacementCriteria.info')}
      </VemoText>
      <VemoButton
        buttonText={strings('title.update')}
        disabled={value === NO_CRITERION}
        loading={isLoading}
        onPress={() => void save()}
        type={ButtonType.OUTLINED}
      />
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: 12 } });
