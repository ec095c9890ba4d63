/*
 * Shows a dialog as a side effect of rendering, while the component itself is only an empty view
 * that fills its space.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { showDialog } from '@/platform/dialogs';

type SingleAlertProps = { title: string; message: string; buttonOK: string; callback: () => void };

/** Opens a dialog when it mounts, and again when its texts change. */
export function SingleAlert({ title, message, buttonOK, callback }: SingleAlertProps) {
  // Holds the newest callback, so that a new function from the parent neither reopens the dialog
  // nor leaves its button with an old one.
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  }, [callback]);
  useEffect(() => {
    showDialog(title, message, [{ text: buttonOK, onPress: () => latest.current() }]);
  }, [title, message, buttonOK]);
  return <View style={styles.block} />;
}

const styles = StyleSheet.create({ block: { flex: 1 } });
