import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Glyph, type GlyphName } from '@/ui/assets';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { PostImage } from './PostImage';
import type { BlogPost } from './posts.rules';

/** Short text on a post's image, such as the date of the post. Hidden if `text` is empty. */
export type PostBadgeData = { glyph: GlyphName; text: string };

export type PostCardProps<Post> = {
  post: Post;
  /** Shown in a bottom corner of the image, one below the other. */
  badges: readonly PostBadgeData[];
  badgeSide: 'left' | 'right';
  onOpen: (post: Post) => void;
};

function Card<Post extends BlogPost>({ post, badges, badgeSide, onOpen }: PostCardProps<Post>) {
  return (
    <Touchable accessibilityRole="button" onPress={() => onOpen(post)} style={styles.card}>
      <View>
        <PostImage name={post.image} style={styles.picture} />
        <View style={[styles.badges, { alignItems: badgeSide === 'left' ? 'flex-start' : 'flex-end' }]}>
          {badges.map(({ glyph, text }) =>
            text ? (
              <View key={glyph} style={styles.badge}>
                <Glyph color={Colors.white} name={glyph} size={12} />
                <VemoText color={Colors.white} fontWeight="600" size="smaller" styles={styles.badgeText}>
                  {text}
                </VemoText>
              </View>
            ) : null,
          )}
        </View>
      </View>
      <VemoText color={Colors.primary} fontWeight="700" numberOfLines={3} size="small" styles={styles.title}>
        {post.title}
      </VemoText>
    </Touchable>
  );
}

/** A post in the list, with its image. */
export const PostCard = memo(Card) as typeof Card;

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: 8, backgroundColor: Colors.white },
  picture: { width: '100%', aspectRatio: 4 / 3 },
  badges: { position: 'absolute', bottom: 0, left: 0, right: 0, gap: 2, padding: 6 },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: 'rgba(0, 0, 0, 0.65)',
  },
  badgeText: { flexShrink: 1 },
  title: { marginVertical: 8, lineHeight: 1.25 * Style.FONT_SIZE_SMALL },
});
