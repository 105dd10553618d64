export function hexToRgb(color: string): { r: number; g: number; b: number } | undefined {
  const full = color.replace(/^#?([\da-f])([\da-f])([\da-f])$/i, '$1$1$2$2$3$3');
  const [, ...pairs] = /^#?([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(full) ?? [];
  const [r, g, b] = pairs.map((pair) => Number.parseInt(pair, 16));
  return r === undefined || g === undefined || b === undefined ? undefined : { r, g, b };
}

/** Makes a colour transparent. It must be in hex, like all colours of the theme. */
export function hexToRgba(color: string, alpha: number): string {
  const { r, g, b } = hexToRgb(color) ?? { r: 0, g: 0, b: 0 };
  return `rgba(${r}, ${g}, ${b}, ${alpha})`;
}
