/*
 * Shows images, spinners and icons in the states a customer can meet, without a backend. The image
 * examples differ only in the props they pass, and these lead `AsyncImage` to its different
 * states. The icon example is built from the exports of the icon module, so its caption and its
 * pictures follow that module.
 */
import { StyleSheet, View } from 'react-native';
import { localAssets } from '@/ui/assets';
import { AsyncImage, Loading, Spinner } from '@/ui/kit';
import * as icons from '@/ui/kit/icons';
import { Colors } from '@/ui/theme/colors';
import type { GallerySection } from './Section';

/**
 * `CloseIcon` is taken out because it is drawn without props below, while the others get a fill
 * and a size of 32 points. An export added to the module joins the list by itself.
 */
const { CloseIcon, ...vectorIcons } = icons;
const styles = StyleSheet.create({
  image: { width: '100%', height: 110, borderRadius: 8 },
  icons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 14 },
});

/**
 * Without a source the placeholder appears at once. The source `none` isn't empty, so it goes
 * through a real attempt to load and shows the placeholder when that fails. The address of the
 * last image is from a range reserved for documentation, so the spinner stays until the request
 * gives up.
 */
export const sections: GallerySection[] = [
  {
    title: 'AsyncImage',
    examples: [
      {
        caption: 'loaded',
        half: true,
        element: <AsyncImage source={localAssets.imgCartEmpty} style={styles.image} />,
      },
      {
        caption: 'no source',
        half: true,
        element: <AsyncImage placeholderImage={localAssets.imgPlaceholder} style={styles.image} />,
      },
      {
        caption: 'failed',
        half: true,
        element: (
          <AsyncImage
            placeholderColor={Colors.white}
            placeholderImage={localAssets.imgPlaceholder}
            source={{ uri: 'none' }}
            style={styles.image}
          />
        ),
      },
      {
        caption: 'loading',
        half: true,
        element: <AsyncImage source={{ uri: 'http://192.0.2.1/never.png' }} style={styles.image} />,
      },
    ],
  },
  {
    title: 'Spinners',
    examples: [
      { caption: 'Loading', half: true, height: 60, element: <Loading /> },
      { caption: 'Loading, small', half: true, height: 60, element: <Loading color={Colors.gray} size="small" /> },
      { caption: 'Loading, stopped', half: true, height: 60, element: <Loading visible={false} /> },
      { caption: 'Spinner', half: true, height: 60, element: <Spinner /> },
    ],
  },
  {
    title: 'Icons',
    examples: [
      {
        caption: `CloseIcon, ${Object.keys(vectorIcons).join(', ')}`,
        element: (
          <View style={styles.icons}>
            <CloseIcon />
            {Object.entries(vectorIcons).map(([name, Icon]) => (
              <Icon fill={Colors.primary} height={32} key={name} width={32} />
            ))}
          </View>
        ),
      },
    ],
  },
];
