import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { FullScreenModalHeader } from '@/ui/kit/FullScreenModalHeader';
import { CloseIcon } from '@/ui/kit/icons';
import { VemoModal } from '@/ui/kit/VemoModal';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** What the campaign's windows leave free at their top. */
const modalMarginByPlatform = Platform.OS === 'ios' ? 15 : 8;

export type WindowProps = { isOpen: boolean; onClose: () => void };

type CampaignModalProps = WindowProps & {
  title: string;
  /** It stays where it is when a finger pulls at it: an iPhone would draw it down. */
  isFixed?: boolean;
  children: ReactNode;
};

/** A window of the campaign, as large as the screen, with its title and the cross that closes it. */
export const CampaignModal = ({ isOpen, onClose, title, isFixed = false, children }: CampaignModalProps) => (
  <VemoModal
    fullScreenModal
    isModalOpen={isOpen}
    name={title}
    onClose={onClose}
    presentationStyle={isFixed ? 'fullScreen' : 'pageSheet'}
  >
    {/* On some phones the window doesn't reach the screen's edges: it has insets of its own. */}
    <SafeAreaProvider>
      <SafeAreaView style={styles.window}>
        <View style={styles.head}>
          <FullScreenModalHeader action={onClose} headerTitle={title} icon={<CloseIcon />} />
        </View>
        {children}
      </SafeAreaView>
    </SafeAreaProvider>
  </VemoModal>
);

const styles = StyleSheet.create({
  window: { flex: 1, paddingTop: modalMarginByPlatform, backgroundColor: Colors.white },
  head: { paddingHorizontal: Style.PADDING },
});
