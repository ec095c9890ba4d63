import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { IconButton } from './IconButton';
import { TOUCH_SIZE } from './Touchable';
import { VemoSpacer } from './VemoSpacer';
import { VemoText } from './VemoText';

type FullScreenModalHeaderProps = {
  headerTitle: string;
  /** Called by the close button. */
  action: () => void;
  /** Icon of the close button. */
  icon: ReactNode;
  headerTitleColor?: string;
};

/** Header with a title and a close button. */
export const FullScreenModalHeader = ({
  headerTitle,
  action,
  icon,
  headerTitleColor = Colors.primary,
}: FullScreenModalHeaderProps) => (
  <>
    <View style={styles.row}>
      <VemoText
        accessibilityRole={headerTitle ? 'header' : undefined}
        alignLeft
        color={headerTitleColor}
        fontWeight="600"
        size="h5"
        styles={styles.title}
      >
        {headerTitle}
      </VemoText>
      <IconButton accessibilityLabel={strings('button.close')} onPress={action}>
        {icon}
      </IconButton>
    </View>
    <VemoSpacer />
  </>
);

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
  // Aligns the first line of the title with the close button.
  title: { flexShrink: 1, lineHeight: 24, paddingVertical: (TOUCH_SIZE - 24) / 2 },
});
