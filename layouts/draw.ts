import { readFileSync } from 'node:fs';
import { type Box, fileOf, turnAndScale } from './layOut';
import { fontOf } from './letters';

const attributes = (values: object) =>
  Object.entries(values)
    .filter(([, value]) => value !== undefined && value !== '')
    .map(([name, value]) => ` ${name}="${String(value).replaceAll('"', "'")}"`)
    .join('');

const colourOf = (value: unknown) => (typeof value === 'string' ? value : undefined);

/** A colour that a part of a drawing takes from the whole. */
const CURRENT_COLOUR = 2;

/** Drawings keep their colours as numbers: opacity, red, green, blue. */
function paintOf(paint: { type?: number; payload?: number } | null | undefined): string {
  if (!paint) return 'none';
  if (paint.type === CURRENT_COLOUR) return 'currentColor';
  const hex = ((paint.payload ?? 0xff000000) >>> 0).toString(16).padStart(8, '0');
  return `#${hex.slice(2)}${hex.slice(0, 2)}`;
}

function shape({ propList, fill, fillRule, stroke, strokeWidth, opacity, matrix, ...part }: Box['props']): string {
  const { d, cx, cy, r, strokeDasharray, strokeDashoffset } = part;
  const isFilled = propList?.includes('fill');
  return `<${d ? 'path' : 'circle'}${attributes({
    d,
    cx,
    cy,
    r,
    opacity,
    stroke: paintOf(stroke),
    'stroke-width': strokeWidth,
    fill: isFilled ? paintOf(fill) : undefined,
    'fill-rule': fillRule === 0 ? 'evenodd' : undefined,
    'stroke-dasharray': strokeDasharray,
    'stroke-dashoffset': strokeDashoffset,
    transform: matrix && `matrix(${matrix})`,
  })}/>`;
}

function drawing({ props, left, top, width, height, shapes = [] }: Box): string {
  const { minX = 0, minY = 0, vbWidth = width, vbHeight = height } = props;
  const place = { x: left, y: top, width, height, viewBox: `${minX} ${minY} ${vbWidth} ${vbHeight}` };
  const colours = { color: colourOf(props.color), fill: colourOf(props.fill) };
  return `<svg${attributes({ ...place, ...colours })}>${shapes.map(shape).join('')}</svg>`;
}

function text({ type, props, left, top, width, height, lines = [], style }: Box): string {
  const isCentred = type === 'TextInput' && !props.multiline;
  let below = isCentred
    ? top + (height - (lines[0]?.height ?? 0)) / 2
    : top + Number(style.paddingTop ?? style.paddingVertical ?? style.padding ?? 0);
  const beside = Number(style.paddingLeft ?? style.paddingHorizontal ?? style.padding ?? 0);
  return lines
    .map((line) => {
      const spare = width - 2 * beside - line.width;
      const start =
        left + beside + (style.textAlign === 'center' ? spare / 2 : style.textAlign === 'right' ? spare : 0);
      below += line.height;
      return line.pieces
        .map((piece) => {
          const { fontSize = 14, letterSpacing = 0 } = piece.style;
          const font = fontOf(piece.style);
          const depth = (fontSize * -font.descender) / font.unitsPerEm;
          const natural = (fontSize * (font.ascender - font.descender)) / font.unitsPerEm;
          const baseline = below - depth - (line.height - natural) / 2;
          const options = { letterSpacing: letterSpacing / fontSize };
          const d = font.getPath(piece.text, start + piece.left, baseline, fontSize, options).toPathData(1);
          return `<path${attributes({ d, fill: colourOf(piece.style.color) ?? 'black' })}/>`;
        })
        .join('');
    })
    .join('');
}

/** The area of a view, with its round corners. */
function outline({ style, left, top, width, height }: Box): string {
  const most = Math.min(width, height) / 2;
  const [a, b, c, d] = (['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'] as const).map((corner) => {
    const radius = style[`border${corner}Radius`] ?? style.borderRadius ?? 0;
    return typeof radius === 'number' ? Math.min(radius, most) : most;
  }) as [number, number, number, number];
  const arc = (radius: number, x: number, y: number) => `a${radius} ${radius} 0 0 1 ${x} ${y}`;
  const above = `M${left + a} ${top}H${left + width - b}${arc(b, b, b)}`;
  const below = `V${top + height - c}${arc(c, -c, c)}H${left + d}${arc(d, -d, -d)}`;
  return `${above}${below}V${top + a}${arc(a, a, -a)}`;
}

/** Lines above or below a view, such as the one that marks the selected tab. */
function edges({ style, left, top, width, height }: Box): string {
  const line = (y: number, thickness: number, fill: unknown) =>
    `<rect${attributes({ x: left, y, width, height: thickness, fill: colourOf(fill) ?? 'black' })}/>`;
  const { borderTopWidth = 0, borderBottomWidth = 0, borderColor } = style;
  return [
    borderTopWidth && line(top, borderTopWidth, style.borderTopColor ?? borderColor),
    borderBottomWidth &&
      line(top + height - borderBottomWidth, borderBottomWidth, style.borderBottomColor ?? borderColor),
  ]
    .filter(Boolean)
    .join('');
}

/** Moves are part of a box's place already. */
function transformOf({ style, left, top, width, height }: Box): string | undefined {
  const { turn, scale } = turnAndScale(style);
  const [x, y] = [left + width / 2, top + height / 2];
  if (turn === 0 && scale === 1) return;
  return `translate(${x} ${y}) rotate(${turn}) scale(${scale}) translate(${-x} ${-y})`;
}

let clips = 0;

function draw(box: Box): string {
  const { type, props, style, left, top, width, height } = box;
  if (style.display === 'none' || style.opacity === 0) return '';
  const place = { x: left, y: top, width, height };
  const area = outline(box);
  const parts = [
    `<path${attributes({
      d: area,
      fill: colourOf(style.backgroundColor) ?? 'none',
      stroke: style.borderWidth ? (colourOf(style.borderColor) ?? 'black') : undefined,
      'stroke-width': style.borderWidth,
    })}/>`,
    edges(box),
  ];
  const picture = type === 'Image' && fileOf(props.source);
  if (picture) {
    const href = `data:image/png;base64,${readFileSync(picture).toString('base64')}`;
    parts.push(`<image${attributes({ ...place, href })}/>`);
  } else if (type === 'ActivityIndicator') {
    const middle = { cx: left + width / 2, cy: top + height / 2, r: 10 };
    parts.push(`<circle${attributes({ ...middle, fill: '#99bbdd88', stroke: '#5588aa' })}/>`);
  } else if (/Image|WebView|Video|Cast|Switch|Slider|Picker/.test(type)) {
    parts.push(`<path${attributes({ d: area, fill: '#99bbdd88', stroke: '#5588aa' })}/>`);
  }
  if (type.startsWith('RNSVGSvgView')) parts.push(drawing(box));
  if (box.lines) parts.push(text(box));
  const isClipped = type === 'RCTScrollView' || style.overflow === 'hidden';
  const inside = [...box.children]
    .sort((one, other) => (one.style.zIndex ?? 0) - (other.style.zIndex ?? 0))
    .map(draw)
    .join('');
  if (isClipped && inside) {
    clips += 1;
    parts.push(`<clipPath id="c${clips}"><path d="${area}"/></clipPath><g clip-path="url(#c${clips})">${inside}</g>`);
  } else parts.push(inside);
  return `<g${attributes({ opacity: style.opacity, transform: transformOf(box) })}>${parts.join('')}</g>`;
}

/** A picture of the screen and the windows above it, as an SVG file. */
export function drawn(layers: Box[]): string {
  clips = 0;
  const [{ width = 0, height = 0 } = {}] = layers;
  const size = attributes({ width, height });
  const parts = layers.map((layer) => (layer.props.transparent ? '' : `<rect${size} fill="white"/>`) + draw(layer));
  return `<svg xmlns="http://www.w3.org/2000/svg"${size}>${parts.join('')}</svg>`;
}

/** A page that shows all drawings side by side. */
export const gallery = (files: string[]): string => `<!doctype html>
<meta charset="utf-8">
<style>body { display: flex; flex-wrap: wrap; gap: 16px; font: 12px sans-serif; background: #ccc } figure { margin: 0 }</style>
${files.map((file) => `<figure><figcaption>${file.replace('.svg', '')}</figcaption><img src="${encodeURIComponent(file)}" alt=""></figure>`).join('\n')}
`;
