/*
 * Gallery section with one carousel of three pages and pagination, built from inline data; a press
 * on a page logs the `id` of that page.
 */
import { Text, View } from 'react-native';
import { VemoCarousel } from '@/ui/kit';
import { Touchable } from '@/ui/kit/Touchable';
import type { GallerySection } from './Section';
export const sections: GallerySection[] = [{ title: 'Temp', examples: [{ caption: 'c', height: 200, element: <VemoCarousel carouselHeigth={80} data={[{id:1},{id:2},{id:3}]} hasPagination renderItem={({id}) => <Touchable accessibilityRole="button" onPress={() => console.log('PRESSED', id)} style={{height:120,backgroundColor:'#dfd'}}><Text>page {id}</Text></Touchable>} /> }] }];
