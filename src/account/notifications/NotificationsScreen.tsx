/*
 * Shows the customer's preferences as check boxes and saves them together. The boxes combine three
 * sources: the account's values in Redux, the unsaved changes in local state, and the phone's
 * permission for push messages. A tap touches the local changes alone; the save button hands them
 * to `savePreferences`, which updates Redux on success, and then they are dropped here. Leaving
 * the screen triggers a refetch.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { links } from '@/platform/links';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { FormPage } from '@/ui/forms/FormPage';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { apiGetCustomerExtraInfo } from '../session/extraInfo.actions';
import { refetchPreferencesOnLeave, savePreferences } from './preferences.actions';
import { PreferenceOption, type Preferences, preferenceOptions, getPreferenceText } from './preferences.rules';
import { usePushAllowed } from './usePushAllowed';

/** Explains why notifications can't be turned on, and offers to allow them in the phone's settings. */
const offerPhoneSettings = () =>
  AlertManager.confirm('', strings('notifications.notAllowed'), links.openSettings, strings('button.settings'));

/** Settings for messages from the chain and for the use of personal data. */
export function NotificationsScreen() {
  const dispatch = useAppDispatch();
  const info = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer);
  const texts = useAppSelector(({ AppReducer }) => AppReducer.preferences);
  const loading = useLoad(apiGetCustomerExtraInfo);
  const isPushAllowed = usePushAllowed();
  // Keep unsaved changes out of the Redux store: a refetch would undo them, and consents would count too early.
  const [changes, setChanges] = useState<Partial<Preferences>>({});

  // The effect does its work in the cleanup, so the refetch is dispatched on unmount and not when
  // the screen opens.
  useEffect(() => () => dispatch(refetchPreferencesOnLeave()), [dispatch]);

  // Replaces the form just until the preferences are known. After that, a failed load is shown in
  // the footer, and the form with its unsaved changes stays. The hooks must stay above this
  // return, because React needs the same hooks on each render.
  if (!info.isKnown && (loading.isLoading || loading.failure)) return <LoadStatus {...loading} />;

  // Later spreads win, so an unsaved change hides the account's value.
  const chosen = { ...info, ...changes };
  const shown: Preferences = { ...chosen, notifications: isPushAllowed && chosen.notifications };
  const toggle = (option: PreferenceOption) => {
    // Negates what is shown, not what is stored. With notifications saved as true but blocked by
    // the phone, the box is off, and a tap records true; negating the stored value would record
    // false, and the box would stay off even after the phone allows them.
    setChanges({ ...changes, [option]: !shown[option] });
    // The box stays off until the phone allows notifications.
    if (option === PreferenceOption.NOTIFICATIONS && !isPushAllowed) offerPhoneSettings();
  };
  const save = async () => {
    const isSaved = await dispatch(savePreferences(changes));
    // Each tap creates a new object, so an unequal `now` means that the customer changed something
    // during the request, and that must not be lost. If the newsletter is being saved and Wi-Fi is
    // tapped meanwhile, both stay in the changes, and the next save skips the newsletter because
    // it equals the account by then.
    if (isSaved) setChanges((now) => (now === changes ? {} : now));
  };

  return (
    <>
      <FormPage>
        <View style={styles.list}>
          {preferenceOptions.map((option) => (
            <CheckBoxItem
              key={option}
              onPress={() => toggle(option)}
              text={getPreferenceText(option, texts)}
              value={shown[option]}
            />
          ))}
        </View>
        <VemoButton
          buttonText={strings('button.save')}
          loading={info.isLoading || loading.isLoading}
          onPress={() => void save()}
        />
      </FormPage>
      <LoadErrorFooter {...loading} />
    </>
  );
}

const styles = StyleSheet.create({ list: { gap: Style.PADDING_LESS5, marginVertical: Style.PADDING } });
