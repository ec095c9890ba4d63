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
  /** Text of the button that opens the modal. */
  name: string;
  /** State field that opens and closes the modal. */
  flag: FilterFlag;
  canApply: boolean;
  onApply: () => void;
  children: ReactNode;
};

/** Modal for a filter of the history. The filter takes effect when the customer confirms it. */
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
      {/* The modal needs its own insets: on some phones it doesn't fill the screen. */}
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
