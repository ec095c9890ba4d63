import { RefreshControl, type RefreshControlProps } from 'react-native';
import { Colors } from '@/ui/theme/colors';

/** Loads a list anew when it is pulled down: given to it as its `refreshControl`. */
export const PullToRefresh = (props: RefreshControlProps) => (
  <RefreshControl colors={[Colors.primary]} tintColor={Colors.primary} {...props} />
);
