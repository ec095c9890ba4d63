/*
 * Chooses what is drawn above a question: the photo if there is one, otherwise the section's icon,
 * otherwise nothing. When both exist, the icon serves as the placeholder of the photo.
 */
import { StyleSheet } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { Touchable } from '@/ui/kit/Touchable';
import { Colors } from '@/ui/theme/colors';
import type { RatingQuestion } from './rating.state';

/** The employee's photo, which a tap enlarges, or else the image of the shop's section. */
export function QuestionImage({ question }: { question: RatingQuestion }) {
  const { icon, section_employee_image: photo, employee_name: name = '' } = question;
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost);
  // The icon is joined to the host from the store without a separator, so one of the two must
  // bring the slash. The photo's address is used as it comes.
  const section = icon ? { uri: `${host}${icon}` } : undefined;
  if (!photo)
    return section ? <AsyncImage placeholderColor={Colors.white} source={section} style={styles.picture} /> : null;
  return (
    <Touchable
      accessibilityRole="button"
      aria-label={name}
      onPress={() => RouteManager.route(RouteManager.ratingGallery, { image: photo, title: name })}
    >
      <AsyncImage
        placeholderColor={Colors.white}
        placeholderImage={section}
        source={{ uri: photo }}
        style={styles.picture}
      />
    </Touchable>
  );
}

/**
 * The height follows from the width: 240 wide gives 100 high.
 */
const styles = StyleSheet.create({ picture: { width: '100%', aspectRatio: 2.4 } });
