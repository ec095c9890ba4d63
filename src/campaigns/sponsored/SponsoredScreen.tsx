/*
 * Lays out the invitation page: a title, the offer if there is one, and the form under its own
 * heading. The offer comes from `AppReducer`, whereas the form reads and writes its own slice, so
 * nothing is passed between them.
 */
import { StyleSheet } from 'react-native';
import { useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { useParagraphAlignment } from '@/ui/kit/useParagraphAlignment';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { SponsoredForm } from './SponsoredForm';

/** Invites a friend. */
export function SponsoredScreen() {
  const offer = useAppSelector(({ AppReducer }) => AppReducer.sponsorshipFormText);
  // Called even if there is no offer to align, because React needs the same hooks in the same
  // order on each render.
  const justified = useParagraphAlignment();
  return (
    <FormPage>
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="800" size="h4" styles={styles.title}>
        {strings('sponsored.sponsorAFriend')}
      </VemoText>
      {offer ? <VemoText styles={justified}>{offer}</VemoText> : null}
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="700" styles={styles.subtitle}>
        {strings('sponsored.whoDoYouWantToSponsor')}
      </VemoText>
      <SponsoredForm />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  title: { marginVertical: Style.PADDING },
  subtitle: { marginTop: Style.PADDING },
});
