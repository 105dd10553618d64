import type { MarkedToken, Token, Tokens } from 'marked';
import { memo, type ReactNode, useMemo } from 'react';
import { Image, type ImageStyle, type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { deepMerge } from '../../Core/deepMerge';
import { plainText, readMarkdown } from '../../Core/markdown';
import { isAllowedLink } from '../../Platform/allowedLink';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';
import { Metrics } from '../../Themes/metrics';
import { LinkText } from './LinkText';

const { baseMargin } = Metrics;
const half = baseMargin / 2;
const heading = (preset: TextStyle): TextStyle => ({ ...preset, marginTop: 0, marginBottom: half, color: Colors.text });

export const TessarinMarkdownStyles = {
  body: { ...Fonts.style.body, color: Colors.text },
  p: { ...Fonts.style.bodySmall, marginTop: 0, marginBottom: half, lineHeight: 1.25 * baseMargin, color: Colors.text },
  a: { ...Fonts.bold, color: Colors.link, textDecorationLine: 'underline' },
  blockquote: {
    backgroundColor: Colors.contrastElementBg,
    borderLeftColor: Colors.accent,
    borderLeftWidth: 4,
    marginTop: 0,
    marginLeft: half,
    marginBottom: half,
    marginRight: 0,
    paddingTop: half,
    paddingLeft: half,
    paddingBottom: 4,
  },
  code: { fontFamily: Fonts.type.base, backgroundColor: Colors.bannerBg },
  hr: { marginBottom: 10 },
  li: { marginLeft: 4, marginBottom: 4, color: Colors.text, fontWeight: '300' },
  ul: { marginTop: 0, marginBottom: half, marginLeft: 0 },
  ol: { marginTop: 0, marginBottom: half },
  h1: heading(Fonts.style.h1),
  h2: heading(Fonts.style.h2),
  h3: heading(Fonts.style.h3),
  h4: heading(Fonts.style.h4),
  h5: heading(Fonts.style.subheader),
  h6: heading(Fonts.style.subheader),
  imageWrapper: { alignItems: 'center', height: 180 },
  image: { width: '100%', height: '100%', resizeMode: 'contain' },
  emphasis: Fonts.bold,
  strong: Fonts.bold,
} satisfies Record<string, TextStyle | ImageStyle>;

type Styles = { [Tag in keyof typeof TessarinMarkdownStyles]: Tag extends 'image' ? ImageStyle : TextStyle };
export type MarkdownStyles = Partial<Styles>;

type TessarinMarkdownProps = {
  markdown?: string | null;
  /** Override the default styles of the tags. */
  styles?: MarkdownStyles;
};

/** Shows markdown from the content service or the translations. */
export const TessarinMarkdown = memo(({ markdown, styles }: TessarinMarkdownProps) => {
  const blocks = useMemo(() => readMarkdown(markdown ?? ''), [markdown]);
  if (!markdown) return null;

  const merged: Styles = styles ? deepMerge<Styles>(TessarinMarkdownStyles, styles) : TessarinMarkdownStyles;
  const { font, box } = apart(merged.body);
  return <View style={box}>{drawBlocks(blocks, merged, font)}</View>;
});

const FONT_PROPERTIES = new Set([
  'color',
  'fontFamily',
  'fontSize',
  'fontStyle',
  'fontWeight',
  'letterSpacing',
  'lineHeight',
  'textAlign',
  'textTransform',
]);

/** Texts don't inherit fonts from the views around them, so font styles are passed on separately. */
function apart(style: TextStyle): { font: TextStyle; box: ViewStyle } {
  const entries = Object.entries(style);
  return {
    font: Object.fromEntries(entries.filter(([name]) => FONT_PROPERTIES.has(name))),
    box: Object.fromEntries(entries.filter(([name]) => !FONT_PROPERTIES.has(name))),
  };
}

const drawBlocks = (blocks: Token[], styles: Styles, font: TextStyle): ReactNode[] =>
  // biome-ignore lint/suspicious/noArrayIndexKey: a block is known by its place in the text
  blocks.map((block, index) => <BlockView key={index} block={block as MarkedToken} styles={styles} font={font} />);

function BlockView({ block, styles, font }: { block: MarkedToken; styles: Styles; font: TextStyle }): ReactNode {
  switch (block.type) {
    case 'paragraph':
      return <Paragraph parts={block.tokens} styles={styles} style={[font, styles.p]} />;
    // In lists without blank lines
    case 'text':
      return <Paragraph parts={block.tokens ?? [block]} styles={styles} style={font} />;
    case 'heading':
      return (
        <Text
          role="heading"
          {...{ 'aria-level': block.depth }}
          style={TessarinMarkdownStyles[`h${block.depth}` as 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6']}
        >
          {plainText(block.tokens)}
        </Text>
      );
    case 'code':
      return <Text style={[font, styles.code]}>{block.text}</Text>;
    case 'hr':
      return <View role="separator" style={[{ height: 1, backgroundColor: Colors.grayBg }, styles.hr]} />;
    case 'blockquote': {
      const quote = apart(styles.blockquote);
      return <View style={quote.box}>{drawBlocks(block.tokens, styles, { ...font, ...quote.font })}</View>;
    }
    case 'list':
      return <List list={block} styles={styles} font={font} />;
  }
}

function List({ list, styles, font }: { list: Tokens.List; styles: Styles; font: TextStyle }) {
  const outer = apart(list.ordered ? styles.ol : styles.ul);
  const item = apart(styles.li);
  const itemFont = { ...font, ...outer.font, ...item.font };
  return (
    <View role="list" style={outer.box}>
      {list.items.map(({ tokens, task, checked }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an item is known by its place in the text
        <View key={index} role="listitem" style={[{ flexDirection: 'row' }, item.box]}>
          <Text style={[itemFont, { minWidth: baseMargin }]}>
            {list.ordered ? `${Number(list.start) + index}. ` : '•'}
            {task && (checked ? ' [x] ' : ' [ ] ')}
          </Text>
          <View style={{ flex: 1 }}>{drawBlocks(tokens, styles, itemFont)}</View>
        </View>
      ))}
    </View>
  );
}

type ParagraphProps = { parts: Token[]; styles: Styles; style: StyleProp<TextStyle> };

/** Not every platform supports pictures within a text, so each picture splits its paragraph in two. */
function Paragraph({ parts, styles, style }: ParagraphProps): ReactNode {
  // Texts and pictures in turn
  const pieces: Token[][] = [[]];
  for (const part of parts) {
    if (part.type === 'image') pieces.push([part], []);
    else pieces.at(-1)?.push(part);
  }
  return pieces.map((piece, index) => {
    const [first] = piece as MarkedToken[];
    // biome-ignore lint/suspicious/noArrayIndexKey: a piece is known by its place in the text
    if (first?.type === 'image') return <Picture key={index} picture={first} styles={styles} />;
    if (!plainText(piece).trim()) return null;
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: a piece is known by its place in the text
      <Text key={index} style={style}>
        {drawInline(withoutEdgeBreaks(piece), styles)}
      </Text>
    );
  });
}

function Picture({ picture, styles }: { picture: Tokens.Image; styles: Styles }) {
  if (!/^https?:/i.test(picture.href)) return null;
  const description = plainText([picture]);
  return (
    <View style={styles.imageWrapper}>
      <Image
        source={{ uri: picture.href }}
        alt={description || undefined}
        // Browsers only know this name.
        aria-label={description}
        style={styles.image}
      />
    </View>
  );
}

const isBreak = (part?: Token) => part?.type === 'br';
const withoutEdgeBreaks = (parts: Token[]) =>
  parts.slice(isBreak(parts[0]) ? 1 : 0, isBreak(parts.at(-1)) ? -1 : undefined);

const drawInline = (parts: Token[], styles: Styles): ReactNode[] =>
  // biome-ignore lint/suspicious/noArrayIndexKey: a part is known by its place in the text
  parts.map((part, index) => <InlineText key={index} part={part as MarkedToken} styles={styles} />);

function InlineText({ part, styles }: { part: MarkedToken; styles: Styles }): ReactNode {
  switch (part.type) {
    case 'codespan':
      return <Text style={styles.code}>{part.text}</Text>;
    case 'em':
      return <Text style={styles.emphasis}>{drawInline(part.tokens, styles)}</Text>;
    case 'strong':
      return <Text style={styles.strong}>{drawInline(part.tokens, styles)}</Text>;
    case 'del':
      return <Text style={{ textDecorationLine: 'line-through' }}>{drawInline(part.tokens, styles)}</Text>;
    case 'link':
      if (!isAllowedLink(part.href)) return drawInline(part.tokens, styles);
      return (
        <LinkText address={part.href} style={styles.a}>
          {drawInline(part.tokens, styles)}
        </LinkText>
      );
    default:
      return plainText([part]);
  }
}

export default TessarinMarkdown;
