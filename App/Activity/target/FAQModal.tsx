import { StyleSheet, View } from 'react-native';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { TessarinMarkdown, TessarinMarkdownStyles } from '../../Components/texts/TessarinMarkdown';
import { Typography } from '../../Components/texts/Typography';
import { FullSheet } from '../../Components/windows/FullSheet';
import { I18n } from '../../I18n/I18n';
import { Metrics } from '../../Themes';

/** Questions and answers about active minutes. */
export function FAQModal({ isVisible, onClose }: { isVisible: boolean; onClose: () => void }) {
  const title = I18n.t('ActiveMinutes.faq.header');
  return (
    <FullSheet isVisible={isVisible} onClose={onClose} label={title} testID="FAQModal">
      <ResponsiveScrollView contentContainerInnerStyle={styles.content}>
        <Typography variant="h2">{title}</Typography>
        {I18n.t('ActiveMinutes.faq.content', { returnObjects: true }).map(({ header, markdown }) => (
          <View key={header} style={styles.question}>
            <Typography variant="h4" color="accent">
              {header}
            </Typography>
            <TessarinMarkdown markdown={markdown} styles={markdownStyles} />
          </View>
        ))}
      </ResponsiveScrollView>
    </FullSheet>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const markdownStyles = { p: { ...TessarinMarkdownStyles.body, lineHeight: 20, marginBottom: baseMargin * 1.25 } };

const styles = StyleSheet.create({
  content: { gap: baseMargin, padding: baseMargin * 1.5, paddingBottom: baseMargin * 2 + bottomSpace },
  question: { gap: baseMargin / 2 },
});
