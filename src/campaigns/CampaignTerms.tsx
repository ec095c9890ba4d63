import { StyleSheet } from 'react-native';
import { LinkLegalSeparator } from '@/account/consent/rgpd.rules';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { openFullPage } from '@/content/cms/openPage';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { Style } from '@/ui/theme';
import { AnniversaryHelper } from './anniversary/anniversary.rules';

/** A text of the campaign's terms, with links to its pages; `title` heads these. */
export function CampaignTerms({ text, title }: { text: string | undefined; title: string }) {
  const dispatch = useAppDispatch();
  const campaign = useAppSelector(({ AppReducer }) => AppReducer.anniversary2020);
  const open = (page = '') => dispatch(openFullPage(page, { title }));
  return (
    <LinkLegalBySeparator
      legalText={text}
      onPressLink={() => open(AnniversaryHelper.getUrlPageTermsPromotion(campaign))}
      onPressSecondLink={() => open(campaign?.url_page_terms_promotion2)}
      separatorEnd={LinkLegalSeparator.END}
      separatorStart={LinkLegalSeparator.START}
      textStyle={styles.terms}
    />
  );
}

const styles = StyleSheet.create({
  terms: { marginTop: 0, marginBottom: 0, fontSize: Style.FONT_SIZE_SMALL, textAlign: 'left' },
});
