import { readFileSync } from 'node:fs';
import { type Box, type Shape, scaleOf } from './layOut';
import { fontOf } from './letters';

const attributes = (values: object) =>
  Object.entries(values)
    .filter(([, value]) => value !== undefined && value !== '')
    .map(([name, value]) => ` ${name}="${String(value).replaceAll('"', "'")}"`)
    .join('');

const colourOf = (value: unknown) => (typeof value === 'string' ? value : undefined);

type Paint = { type: number; payload?: number } | null | undefined;

/** Drawings keep their colours as numbers: opacity, red, green, blue. */
function paintOf(paint: Paint): string {
  if (!paint) return 'none';
  if (paint.payload === undefined) return 'currentColor';
  const hex = (paint.payload >>> 0).toString(16).padStart(8, '0');
  return `#${hex.slice(2)}${hex.slice(0, 2)}`;
}

/** What a part doesn't set itself, it takes over from the one around it. */
function shape({ type, props, parts }: Shape): string {
  const { d, cx, cy, r, fill, fillRule, fillOpacity, stroke, strokeWidth, opacity, propList = [] } = props;
  const name = { RNSVGPath: 'path', RNSVGCircle: 'circle' }[type] ?? 'g';
  const look = {
    fill: propList.includes('fill') ? paintOf(fill) : undefined,
    'fill-rule': fillRule === 0 ? 'evenodd' : undefined,
    'fill-opacity': fillOpacity,
    stroke: propList.includes('stroke') ? paintOf(stroke) : undefined,
    'stroke-width': strokeWidth,
    opacity,
  };
  return `<${name}${attributes({ d, cx, cy, r, ...look })}>${parts.map(shape).join('')}</${name}>`;
}

function drawing({ props, left, top, width, height, shapes = [] }: Box): string {
  const { minX = 0, minY = 0, vbWidth = width, vbHeight = height } = props;
  const place = {
    x: left,
    y: top,
    width,
    height,
    viewBox: `${minX} ${minY} ${vbWidth} ${vbHeight}`,
    color: props.color,
  };
  return `<svg${attributes(place)}>${shapes.map(shape).join('')}</svg>`;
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

let clips = 0;

function draw(box: Box): string {
  const { type, props, style, left, top, width, height } = box;
  if (style.display === 'none' || style.opacity === 0) return '';
  const radius = Math.min(Number(style.borderRadius ?? style.borderTopLeftRadius) || 0, height / 2);
  const isRaised = style.boxShadow || style.elevation;
  const place = { x: left, y: top, width, height, rx: radius };
  const parts = [
    `<rect${attributes({
      ...place,
      fill: colourOf(style.backgroundColor) ?? 'none',
      stroke: style.borderWidth ? (colourOf(style.borderColor) ?? 'black') : isRaised ? '#0002' : undefined,
      'stroke-width': style.borderWidth,
    })}/>`,
  ];
  const picture = type === 'Image' && props.source?.file;
  if (picture) {
    const href = `data:image/png;base64,${readFileSync(picture).toString('base64')}`;
    parts.push(`<image${attributes({ ...place, href })}/>`);
  } else if (/Image|WebView|Video|Cast|Switch|Slider|Indicator|Picker/.test(type)) {
    parts.push(`<rect${attributes({ ...place, fill: '#99bbdd88', stroke: '#5588aa' })}/>`);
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
    parts.push(
      `<clipPath id="c${clips}"><rect${attributes(place)}/></clipPath><g clip-path="url(#c${clips})">${inside}</g>`,
    );
  } else parts.push(inside);
  const [x, y] = [left + width / 2, top + height / 2];
  const scale = scaleOf(style);
  const transform = scale === 1 ? undefined : `translate(${x} ${y}) scale(${scale}) translate(${-x} ${-y})`;
  return `<g${attributes({ opacity: style.opacity, transform })}>${parts.join('')}</g>`;
}

/** A picture of the laid out boxes, as an SVG file. */
export function drawn(root: Box): string {
  const { width, height } = root;
  const size = attributes({ width, height });
  return `<svg xmlns="http://www.w3.org/2000/svg"${size}><rect${size} fill="white"/>${draw(root)}</svg>`;
}
