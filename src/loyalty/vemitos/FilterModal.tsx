import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FullScreenModalHeader } from '@/ui/kit/FullScreenModalHeader';
import { CloseIcon } from '@/ui/kit/icons';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoModal } from '@/ui/kit/VemoModal';
import { Style } from '@/ui/theme';
import { setMyVemitosState } from './myVemitos.state';

export type FilterModalFlag = 'isDatesModalOpen' | 'isFiltersModalOpen';

export const useSetFilterModalOpen = (flag: FilterModalFlag) => {
  const dispatch = useAppDispatch();
  return (value: boolean) => dispatch(setMyVemitosState({ prop: flag, value }));
};

type FilterModalProps = {
  /** Name for screen readers. */
  name: string;
  /** State field that opens and closes the modal. */
  flag: FilterModalFlag;
  canApply: boolean;
  onApply: () => void;
  children: ReactNode;
};

/** Modal for a filter of the history. The filter takes effect when the customer confirms it. */
export function FilterModal({ name, flag, canApply, onApply, children }: FilterModalProps) {
  const isOpen = useAppSelector(({ MyVemitosReducer }) => MyVemitosReducer[flag]);
  const setOpen = useSetFilterModalOpen(flag);
  const close = () => setOpen(false);
  const apply = () => {
    onApply();
    close();
  };
  return (
    <VemoModal fullScreenModal isModalOpen={isOpen} name={name} onClose={close} presentationStyle="pageSheet">
      {/* The app's safe area is wrong here: on some phones, the modal doesn't fill the screen. */}
      <SafeAreaProvider>
        <SafeAreaView style={styles.page}>
          <FullScreenModalHeader action={close} headerTitle="" icon={<CloseIcon />} />
          <ScrollView contentContainerStyle={styles.content} style={styles.scroll}>
            {children}
          </ScrollView>
          <View style={styles.foot}>
            <VemoButton buttonText="Continuar" disabled={!canApply} onPress={apply} type={ButtonType.OUTLINED} />
          </View>
        </SafeAreaView>
      </SafeAreaProvider>
    </VemoModal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: Style.PADDING },
  // As wide as the page: a scroll view cuts off the border of a focused field at its edges.
  scroll: { marginHorizontal: -Style.PADDING },
  content: { flexGrow: 1, paddingHorizontal: Style.PADDING },
  foot: { paddingVertical: Style.PADDING },
});
