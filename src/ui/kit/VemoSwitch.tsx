import { Switch, type SwitchProps } from 'react-native';
import { Colors } from '@/ui/theme/colors';

/** Browsers take the thumb's colour from a property of their own. */
const thumb = { thumbColor: Colors.white, activeThumbColor: Colors.white };
const track = { false: Colors.switchTrackOff, true: Colors.second };

type VemoSwitchProps = Pick<SwitchProps, 'disabled' | 'onValueChange' | 'value'> & { 'aria-label'?: string };

export const VemoSwitch = (props: VemoSwitchProps) => <Switch {...thumb} trackColor={track} {...props} />;
