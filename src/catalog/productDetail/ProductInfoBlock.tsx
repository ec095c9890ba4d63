/*
 * Shows the product's texts as small, quiet lines, followed by a section with further information
 * under its own header. Everything comes from `product`; the store isn't read.
 */
import { StyleSheet, View } from 'react-native';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import { getProductMoreInfo, getProductText } from '../product/product.rules';
import type { Product } from '../product/product.state';

const InfoLine = ({ children }: { children: string }) => (
  <VemoText color={TextColors.quiet} size="small">
    {children}
  </VemoText>
);

export function ProductInfoBlock({ product }: { product: Product }) {
  // Without this text the header is left out too. The lines above it use their text as React key,
  // so no two may be equal.
  const moreInfo = getProductMoreInfo(product);
  return (
    <View style={styles.block}>
      {getProductText(product).map((text) => (
        <InfoLine key={text}>{text}</InfoLine>
      ))}
      {moreInfo ? (
        <View>
          <VemoText accessibilityRole="header" fontWeight="600" size="small">
            {strings('product.moreInformation')}
          </VemoText>
          <InfoLine>{moreInfo}</InfoLine>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: 8 } });
