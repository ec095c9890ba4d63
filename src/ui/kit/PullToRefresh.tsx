import { RefreshControl, type RefreshControlProps } from 'react-native';
import { Colors } from '@/ui/theme/colors';

/** Pull to refresh for lists and scroll views: pass it as `refreshControl`. */
export const PullToRefresh = (props: RefreshControlProps) => (
  <RefreshControl colors={[Colors.primary]} tintColor={Colors.primary} {...props} />
);
