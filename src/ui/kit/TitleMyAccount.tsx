import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Forms, Texts } from '@/ui/theme';

type TitleMyAccountProps = { title: string; containerStyle?: StyleProp<ViewStyle> };

/** Title at the top of a screen, for example in the customer's account. */
export const TitleMyAccount = ({ title, containerStyle }: TitleMyAccountProps) => (
  <View style={[Forms.width12, containerStyle]}>
    <Text accessibilityRole="header" style={[Texts.titleBig, Texts.textColorPrimary, styles.title]}>
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({ title: { marginBottom: 0, fontWeight: '500' } });
