import { StyleSheet } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { setBlackFridayState } from './blackFriday.state';
import { chooseIsland, validateFormBlackFriday } from './blackFriday.actions';

const colors = {
  backgroundColor: Colors.orangeBlackFriday,
  colorBorderLine: TextColors.accentOrange,
  selectedColor: TextColors.accentOrange,
};

/** Form to choose the island and city for collecting the sale's orders. */
export function BlackFridayForm() {
  const dispatch = useAppDispatch();
  const choice = useAppSelector(({ BlackFridayReducer }) => BlackFridayReducer);
  const errors = choice.error || null;
  return (
    <>
      <TextInputLayoutPickerItem
        {...colors}
        data={choice.dataBlackFridayIslands}
        error={errors}
        field="idIslandSelect"
        idSelect={choice.idIslandSelect}
        onChange={(_, id) => dispatch(chooseIsland(id))}
      />
      <TextInputLayoutPickerItem
        {...colors}
        data={choice.dataBlackFridayCities}
        error={errors}
        field="idCitySelect"
        idSelect={choice.idCitySelect}
        onChange={(prop, value) => dispatch(setBlackFridayState({ prop, value }))}
      />
      <VemoButton
        buttonColor={Colors.orangeBlackFriday}
        buttonStyle={styles.button}
        buttonText={strings('button.search')}
        loading={choice.isLoadingBlackFridayIslands || choice.isLoadingBlackFridayShop}
        onPress={() => dispatch(validateFormBlackFriday())}
      />
    </>
  );
}

const styles = StyleSheet.create({ button: { marginTop: Style.PADDING } });
