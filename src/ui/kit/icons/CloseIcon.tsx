import { Image, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { localAssets } from '@/ui/assets';
import { Colors } from '@/ui/theme/colors';

type CloseIconProps = { tintColor?: string; customStyles?: StyleProp<ImageStyle> };

export const CloseIcon = ({ tintColor = Colors.primary, customStyles }: CloseIconProps) => (
  <Image resizeMode="contain" source={localAssets.icClose} style={[styles.icon, { tintColor }, customStyles]} />
);

const styles = StyleSheet.create({ icon: { width: 18, height: 25 } });
