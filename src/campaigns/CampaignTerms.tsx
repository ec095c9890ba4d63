import { StyleSheet } from 'react-native';
import { LinkedText } from '@/content/cms/LinkedText';
import { Style } from '@/ui/theme';
import { AnniversaryHelper } from './anniversary/anniversary.rules';
import { useAnniversaryConfig } from './useAnniversaryConfig';

/** A text about the campaign's terms, with links. `title` is the title of the linked pages. */
export function CampaignTerms({ text, title }: { text: string | undefined; title: string }) {
  const campaign = useAnniversaryConfig();
  return (
    <LinkedText
      pages={[AnniversaryHelper.getUrlPageTermsPromotion(campaign), campaign?.url_page_terms_promotion2]}
      text={text}
      textStyle={styles.terms}
      title={title}
    />
  );
}

const styles = StyleSheet.create({ terms: { marginTop: 0, marginBottom: 0, fontSize: Style.FONT_SIZE_SMALL } });
