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

export type FilterFlag = 'isDatesModalOpen' | 'isFiltersModalOpen';

export const useFilterWindow = (flag: FilterFlag) => {
  const dispatch = useAppDispatch();
  return (value: boolean) => dispatch(setMyVemitosState({ prop: flag, value }));
};

type FilterWindowProps = {
  /** That of the button which opens it. */
  name: string;
  /** In the state, where it is open or closed. */
  flag: FilterFlag;
  canApply: boolean;
  onApply: () => void;
  children: ReactNode;
};

/** A window above the history. What is chosen in it counts once it is confirmed. */
export function FilterWindow({ name, flag, canApply, onApply, children }: FilterWindowProps) {
  const isOpen = useAppSelector(({ MyVemitosReducer }) => MyVemitosReducer[flag]);
  const setOpen = useFilterWindow(flag);
  const close = () => setOpen(false);
  const apply = () => {
    onApply();
    close();
  };
  return (
    <VemoModal fullScreenModal isModalOpen={isOpen} name={name} onClose={close} presentationStyle="pageSheet">
      {/* On some phones the window doesn't reach the screen's edges: it has insets of its own. */}
      <SafeAreaProvider>
        <SafeAreaView style={styles.page}>
          <FullScreenModalHeader action={close} headerTitle="" icon={<CloseIcon />} />
          <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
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
  content: { flexGrow: 1 },
  foot: { paddingVertical: Style.PADDING },
});
