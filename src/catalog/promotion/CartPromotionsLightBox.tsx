import { useEffect } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLoad } from '@/api/useLoad';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { IconButton } from '@/ui/kit/IconButton';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { usePullToRefresh } from '@/ui/kit/usePullToRefresh';
import { useSidePadding } from '@/ui/kit/useSidePadding';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { apiGetPromotion } from './promotion.actions';
import { formatTotalDiscount } from './promotion.rules';
import { type AppliedPromotion, clearPromotion } from './promotion.state';

const HeaderBox = ({ onClose }: { onClose: () => void }) => (
  <View style={styles.header}>
    <IconButton accessibilityLabel={strings('button.close')} onPress={onClose}>
      <Image resizeMode="contain" source={localAssets.icClose} style={styles.cross} />
    </IconButton>
    <VemoText
      accessibilityRole="header"
      center
      color={TextColors.accent}
      fontWeight="800"
      size="h4"
      styles={styles.title}
    >
      {strings('title.promotion')}
    </VemoText>
  </View>
);

const PromotionAppliedItem = ({ item }: { item: AppliedPromotion }) => (
  <View style={styles.row}>
    <VemoText styles={styles.name}>{item.name}</VemoText>
    <VemoText color={TextColors.quiet}>{`-${item.discount}`}</VemoText>
  </View>
);

const TotalDiscounts = ({ dataPromotion }: { dataPromotion: readonly AppliedPromotion[] }) => (
  <View style={[styles.row, styles.total]}>
    <VemoText fontWeight="600" styles={styles.name}>
      {`${strings('label.total')}:`}
    </VemoText>
    <VemoText fontWeight="600">{formatTotalDiscount(dataPromotion)}</VemoText>
  </View>
);

const Separator = () => <View style={styles.line} />;

const keyOf = (_: AppliedPromotion, index: number) => String(index);

/** Promotions that apply to the cart, with their discounts. */
export function CartPromotionsLightBox() {
  const dispatch = useAppDispatch();
  const { top, bottom } = useSafeAreaInsets();
  const dataPromotion = useAppSelector(({ PromotionReducer }) => PromotionReducer.dataPromotion);
  useEffect(() => void dispatch(clearPromotion()), [dispatch]);
  const loading = useLoad(apiGetPromotion);
  const { refreshing, onRefresh } = usePullToRefresh(loading);

  return (
    <View style={[styles.page, useSidePadding(), { paddingTop: top, paddingBottom: bottom }]}>
      <HeaderBox onClose={useClose()} />
      <FlatList
        ItemSeparatorComponent={Separator}
        ListEmptyComponent={<LoadStatus {...loading} empty={strings('promotion.emptyList')} />}
        ListFooterComponent={dataPromotion.length > 0 ? <TotalDiscounts dataPromotion={dataPromotion} /> : undefined}
        contentContainerStyle={styles.list}
        data={dataPromotion}
        keyExtractor={keyOf}
        refreshControl={<PullToRefresh onRefresh={onRefresh} refreshing={refreshing && dataPromotion.length > 0} />}
        renderItem={({ item }) => <PromotionAppliedItem item={item} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  header: { flexDirection: 'row', alignItems: 'center', padding: Style.PADDING_LESS5 },
  cross: { width: Style.ICON_SIZE, height: Style.ICON_SIZE, tintColor: TextColors.accent },
  title: { flex: 1 },
  list: { flexGrow: 1, padding: Style.PADDING },
  row: { flexDirection: 'row', gap: 16, paddingVertical: 12 },
  name: { flex: 1 },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.grayLineSoft },
  total: { marginTop: Style.PADDING_LESS0, borderTopWidth: 1, borderTopColor: Colors.grayLineSoft },
});
