import { useMemo } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { LinkText } from '../../Components/texts/LinkText';
import { useActionSheet } from '../../Components/windows/ActionSheet';
import { linkAddress, splitAtLinks } from '../../Core/autolink';
import { I18n } from '../../I18n/I18n';
import { openExternal } from '../../Platform/links';
import { Fonts } from '../../Themes/fonts';

/** Some devices can't open every kind of address; that needs no message. */
const open = (address: string) => openExternal(address).catch(() => {});

/** The text of a message. Web addresses, e-mail addresses and phone numbers can be pressed. */
export function MessageText({ text, style }: { text: string; style: StyleProp<TextStyle> }) {
  const segments = useMemo(() => splitAtLinks(text), [text]);
  const { showActionSheet, actionSheet } = useActionSheet();
  const offerCall = (address: string) => {
    const options = ['call', 'text', 'cancel'].map((name) => I18n.t(`ConversationScreen.actionSheets.${name}`));
    showActionSheet({ options, cancelButtonIndex: 2 }, (chosen) => {
      if (chosen === 0) open(address);
      if (chosen === 1) open(address.replace('tel:', 'sms:'));
    });
  };
  return (
    <>
      <Text style={style}>
        {segments.map((segment, index) => {
          const { kind, text: part } = segment;
          // Segments have no id, but they never change places.
          const key = `${index}`;
          if (!kind) return part;
          const isPhone = kind === 'INTERNATIONAL_PHONE';
          const address = isPhone ? `tel:${part.replace(/[^\d+]/g, '')}` : linkAddress(kind, part);
          return (
            <LinkText key={key} address={address} open={isPhone ? offerCall : open} style={styles.link}>
              {part}
            </LinkText>
          );
        })}
      </Text>
      {/* Phones would draw a window that is inside a text as large as its letters. */}
      {actionSheet}
    </>
  );
}

const styles = StyleSheet.create({
  link: { ...Fonts.style.bodyLargeBold, fontSize: 16, lineHeight: 20, textDecorationLine: 'underline' },
});
