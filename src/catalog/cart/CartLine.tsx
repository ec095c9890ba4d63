import { memo } from 'react';
import { StyleSheet, type ViewInstance } from 'react-native';
import { type Id, isSameId } from '@/api/parser';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { ExpandedSection } from '@/ui/kit/ExpandedSection';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { CartItem } from './cart.state';
import { CartItemRow } from './CartItemRow';
import { CartLinePanel } from './CartLinePanel';
import { openLine, openLinePanel } from './cartScreen.actions';
import { LineQuantity } from './LineQuantity';

type CartLineProps = {
  line: CartItem;
  /** Why the line can't be had as it is. */
  refusal?: string;
  /** Its panel was the last one to be unfolded. */
  isUnfolded: boolean;
  onUnfold: (itemId?: Id) => void;
  /** Brings a part of the line into sight. */
  reveal: (view: ViewInstance | null) => void;
};

/** A line of the cart with the panel that changes it. */
export const CartLine = memo(function CartLine({ line, refusal, isUnfolded, onUnfold, reveal }: CartLineProps) {
  const dispatch = useAppDispatch();
  // The panel changes what the product page holds, and that may have become another product.
  const isOpen = useAppSelector(
    ({ ProductReducer }) => isUnfolded && isSameId(ProductReducer.data?.item_id, line.item_id),
  );

  const showProduct = () => {
    onUnfold(undefined);
    void dispatch(openLine(line));
  };
  const togglePanel = () => {
    onUnfold(isOpen ? undefined : line.item_id);
    if (!isOpen) void dispatch(openLinePanel(line));
  };

  return (
    <CartItemRow
      hasPage={Boolean(line.has_options)}
      line={line}
      onPress={showProduct}
      quantity={<LineQuantity isOpen={isOpen} line={line} onPress={togglePanel} />}
    >
      {refusal ? (
        <ExpandedSection reveal={reveal} style={styles.refusal}>
          <VemoText color={Colors.redError} size="small">
            {refusal}
          </VemoText>
        </ExpandedSection>
      ) : null}
      {isOpen && (
        <ExpandedSection reveal={reveal}>
          <CartLinePanel line={line} />
        </ExpandedSection>
      )}
    </CartItemRow>
  );
});

const styles = StyleSheet.create({
  refusal: {
    marginHorizontal: Style.PADDING_LESS0,
    marginBottom: 12,
    paddingLeft: 10,
    borderLeftWidth: 3,
    borderLeftColor: Colors.redError,
  },
});
