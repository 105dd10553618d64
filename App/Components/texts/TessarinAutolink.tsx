import { StyleSheet, Text } from 'react-native';
import { AppConfig } from '../../Config/AppConfig';
import { linkAddress, splitAtLinks, type TextSegment } from '../../Core/autolink';
import { supportEmailUrl } from '../../Core/UrlBuilders';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';
import { LinkText } from './LinkText';
import { Typography, type TypographyProps } from './Typography';

type TessarinAutolinkProps = Omit<TypographyProps, 'children'> & { text: unknown };

/** A text in which web addresses, e-mail addresses and phone numbers are links. */
export function TessarinAutolink({ text, ...props }: TessarinAutolinkProps) {
  return (
    <Typography {...props}>
      {splitAtLinks(String(text ?? '')).map((segment, index) =>
        segment.kind ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a segment is known by its place in the text
          <LinkText key={index} address={addressOf(segment.kind, segment.text)} style={styles.link}>
            {segment.text}
          </LinkText>
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: as above
          <Text key={index}>{segment.text}</Text>
        ),
      )}
    </Typography>
  );
}

/** An e-mail to our own support address opens with a prepared text. */
function addressOf(kind: NonNullable<TextSegment['kind']>, text: string): string {
  const support = AppConfig.SUPPORT_EMAIL?.[I18n.baseLocale];
  return support && text.toLowerCase().includes(support.toLowerCase()) ? supportEmailUrl() : linkAddress(kind, text);
}

const styles = StyleSheet.create({
  link: {
    ...Fonts.bold,
    color: Colors.link,
    textDecorationLine: 'underline',
    textDecorationStyle: 'solid',
    textDecorationColor: Colors.link,
  },
});

export default TessarinAutolink;
