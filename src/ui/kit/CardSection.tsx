import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Row of a `Card`, with a line below it. */
export const CardSection = ({ children }: { children?: ReactNode }) => <View style={styles.section}>{children}</View>;

const styles = StyleSheet.create({
  section: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    padding: 5,
    borderBottomWidth: 1,
    borderColor: '#ddd',
    backgroundColor: '#fff',
  },
});
