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
import { openProductOfLine, loadLinePanel } from './cartScreen.actions';
import { LineQuantity } from './LineQuantity';

type CartLineProps = {
  line: CartItem;
  /** Backend's error message about this line. */
  refusal?: string;
  /** True if the customer opened this line's panel last, and hasn't closed it. */
  wasOpenedLast: boolean;
  onPanelChange: (itemId?: Id) => void;
  /** Scrolls a part of the line into view. */
  reveal: (view: ViewInstance | null) => void;
};

/** Line of the cart with the panel that changes it. */
export const CartLine = memo(function CartLine({ line, refusal, wasOpenedLast, onPanelChange, reveal }: CartLineProps) {
  const dispatch = useAppDispatch();
  // The panel uses the state of the product page. It closes when that state contains another product.
  const isPanelOpen = useAppSelector(
    ({ ProductReducer }) => wasOpenedLast && isSameId(ProductReducer.data?.item_id, line.item_id),
  );

  const showProduct = () => {
    onPanelChange(undefined);
    void dispatch(openProductOfLine(line));
  };
  const togglePanel = () => {
    onPanelChange(isPanelOpen ? undefined : line.item_id);
    if (!isPanelOpen) void dispatch(loadLinePanel(line));
  };

  return (
    <CartItemRow
      opensProductPage={Boolean(line.has_options)}
      line={line}
      onPress={showProduct}
      quantity={<LineQuantity isOpen={isPanelOpen} line={line} onPress={togglePanel} />}
    >
      {refusal ? (
        <ExpandedSection reveal={reveal} style={styles.refusal}>
          <VemoText color={Colors.redError} size="small">
            {refusal}
          </VemoText>
        </ExpandedSection>
      ) : null}
      {isPanelOpen && (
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
