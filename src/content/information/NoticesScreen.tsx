/*
 * Lists notices with a title and a description, or a message if there are none. The rows come from
 * a constant, so the screen uses neither the store nor a loading state.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

/** Sample texts: the backend sends nothing for this screen yet. */
const notices = [0, 1, 2].map((id) => ({
  id,
  title: 'Lorem ipsum',
  description: 'Dolor sit amet, consectetur adipiscing.',
}));

/**
 * `FlatList` expects keys to be strings, hence the conversion of the numeric ids.
 */
export const NoticesScreen = () => (
  <FlatList
    ListEmptyComponent={<LoadStatus empty={strings('notifications.emptyList')} />}
    contentContainerStyle={styles.content}
    data={notices}
    keyExtractor={({ id }) => String(id)}
    renderItem={({ item }) => (
      <View style={styles.notice}>
        <VemoText styles={Texts.titleSmallGray}>{item.title}</VemoText>
        <VemoText color={TextColors.text}>{item.description}</VemoText>
      </View>
    )}
    style={styles.page}
  />
);

/**
 * `flexGrow` stretches the content to the full page if there are few rows, and still lets a long
 * list grow beyond it and scroll.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1 },
  notice: {
    minHeight: 80,
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: Style.PADDING,
    paddingVertical: Style.PADDING_LESS5,
    borderBottomWidth: 1,
    borderColor: Colors.grayLineSoft,
  },
});
