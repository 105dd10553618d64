import { type ComponentProps, Fragment, type ReactNode } from 'react';
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { BulletListItem } from '../../Components/texts/BulletListItem';
import { LinkText } from '../../Components/texts/LinkText';
import { Typography } from '../../Components/texts/Typography';
import { Colors, Fonts, Metrics } from '../../Themes';
import type { RichTextNode } from '../state/layout';

const markStyles: Readonly<Record<string, TextStyle>> = {
  bold: Fonts.bold,
  italic: { fontStyle: 'italic' },
  underline: { textDecorationLine: 'underline' },
};

const textBlock = (variant: ComponentProps<typeof Typography>['variant']) => (children: ReactNode) => (
  <Typography variant={variant} color="text">
    {children}
  </Typography>
);

/** How each kind of node is drawn. For any other kind, only its children are drawn. */
const kinds: Readonly<Record<string, (children: ReactNode, node: RichTextNode) => ReactNode>> = {
  document: (children) => <View style={styles.document}>{children}</View>,
  paragraph: textBlock('bodyLarge'),
  'heading-1': textBlock('h1'),
  'heading-2': textBlock('h2'),
  'heading-3': textBlock('h3'),
  'heading-4': textBlock('h4'),
  'heading-5': textBlock('h4'),
  'heading-6': textBlock('h4'),
  'list-item': (children) => <BulletListItem bulletStyle={styles.bullet}>{children}</BulletListItem>,
  blockquote: (children) => <View style={styles.quote}>{children}</View>,
  hr: () => <View style={styles.line} />,
  text: (_, { value, marks = [] }) => (
    <Text style={marks.map(({ type }) => (Object.hasOwn(markStyles, type) ? markStyles[type] : undefined))}>
      {value}
    </Text>
  ),
  hyperlink: (children, { data }) => (
    <LinkText address={String(data?.uri ?? '')} style={styles.link}>
      {children}
    </LinkText>
  ),
};

function draw(node: RichTextNode, key: number): ReactNode {
  const children = node.content?.map(draw);
  const drawn = Object.hasOwn(kinds, node.nodeType) ? kinds[node.nodeType]?.(children, node) : children;
  return <Fragment key={key}>{drawn}</Fragment>;
}

/** A text with headings, lists and links, in the content service's format. */
export const RichTextRender = ({ text }: { text: RichTextNode }) => draw(text, 0);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  document: { gap: baseMargin / 2 },
  bullet: { marginLeft: baseMargin, lineHeight: 28 },
  quote: { paddingLeft: baseMargin, borderLeftWidth: 4, borderLeftColor: Colors.accent },
  line: { height: 1, backgroundColor: Colors.separateLine },
  link: { color: Colors.text, textDecorationLine: 'underline' },
});
