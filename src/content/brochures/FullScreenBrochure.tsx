import { type ReactNode, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { TitleNavBar } from '@/app/bars/TitleNavBar';
import { useBackStep } from '@/app/router/useBackStep';
import { useHideSceneBar } from '@/app/router/useHideSceneBar';
import { useAppDispatch } from '@/app/store';
import { Colors } from '@/ui/theme/colors';
import { closeBrochure } from './brochure.actions';

/** Brochure with a title bar of its own. Its Back button closes the brochure, but not the screen. */
export function FullScreenBrochure({ title, children }: { title: string; children: ReactNode }) {
  const dispatch = useAppDispatch();
  const close = useCallback(() => void dispatch(closeBrochure()), [dispatch]);
  useBackStep(close);
  useHideSceneBar();
  return (
    <View style={styles.page}>
      <TitleNavBar onPress={close} title={title} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white } });
