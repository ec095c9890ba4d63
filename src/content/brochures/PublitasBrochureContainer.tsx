import { ScrollView, StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { Touchable } from '@/ui/kit/Touchable';
import { usePullToRefresh } from '@/ui/kit/usePullToRefresh';
import { VemoText } from '@/ui/kit/VemoText';
import { localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getPublitasBrochuresApi } from './brochure.actions';
import { type PublitasBrochure, setBrochureState } from './brochure.state';

function BrochureCover({ brochure: { public_url, title, cover_url } }: { brochure: PublitasBrochure }) {
  const dispatch = useAppDispatch();
  const open = () =>
    dispatch(setBrochureState({ prop: 'currentPublitasBrochure', value: { view: public_url, title } }));
  return (
    <Touchable
      accessibilityRole="button"
      aria-label={title || strings('drawer.brochure')}
      onPress={open}
      style={styles.brochure}
    >
      <AsyncImage
        placeholderColor={Colors.white}
        placeholderImage={localAssets.imgPlaceholder}
        source={{ uri: cover_url }}
        style={styles.cover}
      />
      <VemoText center color={Colors.primary} fontWeight="600">
        {title}
      </VemoText>
    </Touchable>
  );
}

/** List of the hosted brochures. Still shows the earlier ones while it refetches them. */
export function PublitasBrochureContainer() {
  const loading = useLoadOnFocus(getPublitasBrochuresApi);
  const { brochures } = useAppSelector(({ BrochureReducer }) => BrochureReducer.publitasBrouchures);
  const message = useAppSelector(({ BrochureReducer }) => BrochureReducer.error?.message);
  const pull = usePullToRefresh(loading);
  if (message || brochures.length === 0) {
    return <LoadStatus {...loading} empty={strings('cms.emptyList')} refused={message} />;
  }
  return (
    <View style={styles.page}>
      <ScrollView refreshControl={<PullToRefresh {...pull} />} style={styles.page}>
        <View style={styles.list}>
          {brochures.map((brochure) => (
            <BrochureCover brochure={brochure} key={brochure.public_url} />
          ))}
        </View>
      </ScrollView>
      <LoadErrorFooter {...loading} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  list: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: Style.PADDING_LESS5,
    paddingVertical: Style.PADDING,
  },
  brochure: { width: Style.DEVICE_WIDTH / 2.2, gap: Style.PADDING_LESS5, marginBottom: Style.PADDING },
  cover: { height: Style.DEVICE_HEIGHT / 3 },
});
