import { Image, StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { apiGetHome } from './home.actions';

/** Says why there is nothing on the home, and loads it again. */
export function EmptyHome() {
  const dispatch = useAppDispatch();
  const error = useAppSelector(({ HomeReducer }) => HomeReducer.error);
  return (
    <View style={styles.page}>
      <Image aria-hidden resizeMode="contain" source={localAssets.icVemo} style={styles.picture} />
      <VemoText accessibilityRole="alert" center color={Colors.primaryText}>
        {error || strings('home.emptyList')}
      </VemoText>
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.retry')}
        fullWidth={false}
        onPress={() => void dispatch(apiGetHome())}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Style.PADDING, padding: Style.PADDING3 },
  picture: { width: 88, height: 88 },
  button: { minWidth: 180 },
});
