/*
 * Shows a centered upper-case line, followed by a bold green value if there is one. The value is
 * nested in the subtitle's text, so without `subTitle` it doesn't appear either.
 */
import { StyleSheet, Text, View } from 'react-native';

type HeaderSubtitleProps = { subTitle?: string; subTitleExtraData?: string };

/** Line below a header, in upper case, with a highlighted value. */
export const HeaderSubtitle = ({ subTitle, subTitleExtraData }: HeaderSubtitleProps) => (
  <View style={styles.line}>
    {subTitle ? (
      <Text style={styles.text}>
        {subTitle.toUpperCase()}
        {subTitleExtraData ? <Text style={styles.extra}> {subTitleExtraData.toUpperCase()}</Text> : null}
      </Text>
    ) : null}
  </View>
);

/**
 * `minHeight` keeps 25 points free even when there is no subtitle.
 */
const styles = StyleSheet.create({
  line: { minHeight: 25, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 16, color: '#737376', textAlign: 'center' },
  extra: { fontWeight: 'bold', color: '#12852F' },
});
