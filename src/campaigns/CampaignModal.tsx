import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { FullScreenModalHeader } from '@/ui/kit/FullScreenModalHeader';
import { CloseIcon } from '@/ui/kit/icons';
import { VemoModal } from '@/ui/kit/VemoModal';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Top margin of the campaign's modals. */
const modalMarginByPlatform = Platform.OS === 'ios' ? 15 : 8;

export type ModalVisibilityProps = { isOpen: boolean; onClose: () => void };

type CampaignModalProps = ModalVisibilityProps & {
  title: string;
  /** True if a swipe down doesn't close the modal on iPhones. */
  isFixed?: boolean;
  children: ReactNode;
};

/** Modal of the campaign, with a title and a close button. On iPhones, it fills the screen only with `isFixed`. */
export const CampaignModal = ({ isOpen, onClose, title, isFixed = false, children }: CampaignModalProps) => (
  <VemoModal
    fullScreenModal
    isModalOpen={isOpen}
    name={title}
    onClose={onClose}
    presentationStyle={isFixed ? 'fullScreen' : 'pageSheet'}
  >
    {/* On some phones the modal doesn't cover the whole screen, so it needs its own safe area. */}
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
