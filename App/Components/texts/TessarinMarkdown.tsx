import { memo, type ReactNode, useMemo } from 'react';
import { Image, type ImageStyle, type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { deepMerge } from '../../Core/deepMerge';
import { type Block, readMarkdown } from '../../Core/markdown';
import { type Inline, plainText } from '../../Core/markdownInline';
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

const drawBlocks = (blocks: Block[], styles: Styles, font: TextStyle): ReactNode[] =>
  // biome-ignore lint/suspicious/noArrayIndexKey: a block is known by its place in the text
  blocks.map((block, index) => <BlockView key={index} block={block} styles={styles} font={font} />);

function BlockView({ block, styles, font }: { block: Block; styles: Styles; font: TextStyle }) {
  switch (block.type) {
    case 'paragraph':
      return <Paragraph parts={block.children} styles={styles} style={[font, styles.p]} />;
    case 'heading':
      return (
        <Text
          role="heading"
          {...{ 'aria-level': block.level }}
          style={TessarinMarkdownStyles[`h${block.level}` as 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6']}
        >
          {plainText(block.children.slice(0, 1))}
        </Text>
      );
    case 'code':
      return <Text style={[font, styles.code]}>{block.text}</Text>;
    case 'rule':
      return <View role="separator" style={[{ height: 1, backgroundColor: Colors.grayBg }, styles.hr]} />;
    case 'quote': {
      const quote = apart(styles.blockquote);
      return <View style={quote.box}>{drawBlocks(block.children, styles, { ...font, ...quote.font })}</View>;
    }
    case 'list':
      return <List block={block} styles={styles} font={font} />;
  }
}

function List({ block, styles, font }: { block: Block & { type: 'list' }; styles: Styles; font: TextStyle }) {
  const list = apart(block.firstNumber === null ? styles.ul : styles.ol);
  const item = apart(styles.li);
  const itemFont = { ...font, ...list.font, ...item.font };
  return (
    <View role="list" style={list.box}>
      {block.items.map((blocks, index) => {
        // An item with one paragraph has the font of lists; longer ones have the font of paragraphs.
        const isShort = blocks.filter(({ type }) => type === 'paragraph').length === 1;
        const [first, ...others] = blocks;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: an item is known by its place in the text
          <View key={index} role="listitem" style={[{ flexDirection: 'row' }, item.box]}>
            <Text style={[itemFont, { minWidth: baseMargin }]}>
              {block.firstNumber === null ? '•' : `${block.firstNumber + index}. `}
            </Text>
            <View style={{ flex: 1 }}>
              {isShort && first?.type === 'paragraph' ? (
                <>
                  <Paragraph parts={first.children} styles={styles} style={itemFont} />
                  {drawBlocks(others, styles, itemFont)}
                </>
              ) : (
                drawBlocks(blocks, styles, itemFont)
              )}
            </View>
          </View>
        );
      })}
    </View>
  );
}

type ParagraphProps = { parts: Inline[]; styles: Styles; style: StyleProp<TextStyle> };

/** Not every platform supports pictures within a text, so a picture splits its paragraph in two. */
function Paragraph({ parts, styles, style }: ParagraphProps): ReactNode {
  const at = parts.findIndex(({ type }) => type === 'image');
  const text = at < 0 ? parts : parts.slice(0, at);
  const picture = parts[at];
  return (
    <>
      {plainText(text).trim() ? <Text style={style}>{drawInline(withoutEdgeBreaks(text), styles)}</Text> : null}
      {picture?.type === 'image' && (
        <>
          {/^https?:/i.test(picture.address) && (
            <View style={styles.imageWrapper}>
              <Image
                source={{ uri: picture.address }}
                alt={picture.description || undefined}
                // Browsers only know this name.
                aria-label={picture.description}
                style={styles.image}
              />
            </View>
          )}
          <Paragraph parts={parts.slice(at + 1)} styles={styles} style={style} />
        </>
      )}
    </>
  );
}

const isBreak = (part?: Inline) => part?.type === 'break';
const withoutEdgeBreaks = (parts: Inline[]) =>
  parts.slice(isBreak(parts[0]) ? 1 : 0, isBreak(parts.at(-1)) ? -1 : undefined);

const drawInline = (parts: Inline[], styles: Styles): ReactNode[] =>
  // biome-ignore lint/suspicious/noArrayIndexKey: a part is known by its place in the text
  parts.map((part, index) => <InlineText key={index} part={part} styles={styles} />);

function InlineText({ part, styles }: { part: Inline; styles: Styles }): ReactNode {
  switch (part.type) {
    case 'text':
      return part.text;
    case 'break':
      return '\n';
    case 'code':
      return <Text style={styles.code}>{part.text}</Text>;
    case 'image':
      return part.description;
    case 'em':
      return <Text style={styles.emphasis}>{plainText(part.children.slice(0, 1))}</Text>;
    case 'strong':
      return <Text style={styles.strong}>{drawInline(part.children, styles)}</Text>;
    case 'del':
      return <Text style={{ textDecorationLine: 'line-through' }}>{drawInline(part.children, styles)}</Text>;
    case 'link':
      if (!isAllowedLink(part.address)) return drawInline(part.children, styles);
      return (
        <LinkText address={part.address} style={styles.a}>
          {drawInline(part.children, styles)}
        </LinkText>
      );
  }
}

export default TessarinMarkdown;
