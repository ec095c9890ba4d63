import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { openFullScreenCmsBlock, fullWidthImageParams } from '@/content/cms/openCmsPage';
import { DateHelper } from '@/ui/format/DateHelper';
import { Loading } from '@/ui/kit/Loading';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';

type ExpiringPointsProps = {
  /** Text between the points and the date. */
  text?: string;
  /** Text of the button that explains the points. It opens the CMS block `block`. */
  linkText?: string;
  block?: string;
};

/** Points that expire next, if there are any. */
export function ExpiringPoints({ text = '', linkText = '', block }: ExpiringPointsProps) {
  const dispatch = useAppDispatch();
  const { aboutToExpireData, isLoadingAboutToExpireData } = useAppSelector(({ MyVemitosReducer }) => MyVemitosReducer);
  const { available_vemitos: points = 0, expiration_date: date } = aboutToExpireData ?? {};
  const isOne = Number(points) <= 1;
  return (
    <>
      <View style={styles.line}>
        {isLoadingAboutToExpireData && !aboutToExpireData ? <Loading size="small" /> : null}
        {Number(points) > 0 ? (
          <VemoText color={TextColors.text}>
            {`${strings('vemitosAccumulation.aboutToExpire.youHave')} `}
            <VemoText color={TextColors.accent} fontWeight="600">
              {strings(`vemitosAccumulation.aboutToExpire.${isOne ? 'oneVemito' : 'variousVemitos'}`, { qty: points })}
            </VemoText>
            {` ${text} ${DateHelper.formatDateTime(date, 'DD/MM/YYYY')}`}
          </VemoText>
        ) : null}
      </View>
      {linkText && block ? (
        <VemoButton
          buttonText={linkText}
          fullWidth={false}
          onPress={() => dispatch(openFullScreenCmsBlock(block, { title: linkText, ...fullWidthImageParams }))}
          type={ButtonType.TEXT}
          underlineText
        />
      ) : null}
    </>
  );
}

// Reserves one line of text, so that the content below moves less under a finger.
const styles = StyleSheet.create({ line: { minHeight: Style.FONT_SIZE * 1.2 } });
