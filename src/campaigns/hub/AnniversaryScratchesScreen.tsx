/*
 * Shows the start page of the anniversary campaign: the card with pending scratches, two options
 * that open other pages, and links to explanations. Texts of the app are combined with the
 * campaign's configuration, which decides which links appear and the title of the raffle's page.
 * The page still works without that configuration, but then shows no links.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { openFullScreenCmsPage } from '@/content/cms/openCmsPage';
import { ExclamationSign, GiftBox, LegalPaper, Trebol } from '@/ui/kit/icons';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import { CampaignLink } from './CampaignLink';
import { PendingScratchesCard } from './PendingScratchesCard';

/**
 * `title` is the heading above the button, `button` the text on it.
 */
type OptionProps = { title: string; button: string; onPress: () => void };

const CampaignOption = ({ title, button, onPress }: OptionProps) => (
  <View style={styles.option}>
    <VemoText accessibilityRole="header" center fontWeight="700">
      {title}
    </VemoText>
    <VemoButton buttonText={button} onPress={onPress} type={ButtonType.OUTLINED} />
  </View>
);

/**
 * `page` names the field of the campaign's configuration that holds the key of the CMS page. `as
 * const` keeps the literal names, so that the compiler can check them against the configuration
 * and the texts. The links appear in this order.
 */
const links = [
  { text: 'anniversaryScratchesScreen.links.howToParticipate', Icon: ExclamationSign, page: 'url_cms_participate' },
  { text: 'anniversaryScratchesScreen.links.weeklyRaffles', Icon: Trebol, page: 'url_cms_raffles' },
  { text: 'anniversaryScratchesScreen.links.directPrizes', Icon: GiftBox, page: 'url_cms_direct_awards' },
  { text: 'anniversaryScratchesScreen.links.legalBases', Icon: LegalPaper, page: 'url_cms_legal' },
] as const;

/** Links to the pages that explain the campaign. */
function CampaignLinks() {
  const dispatch = useAppDispatch();
  const campaign = useAnniversaryConfig();
  return (
    <View style={styles.links}>
      {links.map(({ text, Icon, page }) => {
        const title = strings(text);
        // `undefined` as long as there is no configuration.
        const key = campaign?.[page];
        // A page without a key can't be opened, so its link is left out. With keys for
        // `url_cms_raffles` and `url_cms_legal` alone, two links remain.
        if (!key) return null;
        // The link's text is also the title of the page it opens.
        const open = () => dispatch(openFullScreenCmsPage(key, { title, customImgSize: { width: '100%' } }));
        return <CampaignLink Icon={Icon} key={page} onPress={open} text={title} />;
      })}
    </View>
  );
}

/** Start page of the anniversary campaign: scratch cards, raffle and rules. */
export function AnniversaryScratchesScreen() {
  // May be `undefined`, in which case the raffle's page opens without a title from the
  // configuration.
  const raffle = useAnniversaryConfig()?.title_register_participation;
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.page}>
      <PendingScratchesCard />
      <View style={styles.options}>
        <CampaignOption
          button={strings('anniversaryScratchesScreen.additionalOptions.seeMyScratches')}
          onPress={() => RouteManager.route(RouteManager.scratchesList)}
          title={strings('anniversaryScratchesScreen.additionalOptions.title')}
        />
        <CampaignOption
          button={strings('anniversaryScratchesScreen.additionalOptions.registerCode')}
          onPress={() => RouteManager.route(RouteManager.registerCodeForRaffle, { title: raffle })}
          title={strings('anniversaryScratchesScreen.additionalOptions.havingAPhysicalScratch')}
        />
      </View>
      <CampaignLinks />
    </ScrollView>
  );
}

/**
 * Draws the line above both the options and the links.
 */
const lineStyle = { borderTopWidth: 1, borderTopColor: Colors.grayLineSoft } as const;

/**
 * `paddingTop` takes precedence over `padding`, so the content starts 10 below the top, while the
 * other sides keep the full padding.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { gap: 10, padding: Style.PADDING, paddingTop: 10 },
  options: { ...lineStyle, gap: Style.PADDING, paddingVertical: Style.PADDING },
  option: { gap: 12 },
  links: { ...lineStyle, paddingTop: 10 },
});
