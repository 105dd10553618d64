// Draws every picture of App/Images/svg for phones, which need it in three sizes, and lists all pictures for the app.
// After changing a drawing: node scripts/images.mjs
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { Resvg } from '@resvg/resvg-js';

const IMAGES = 'App/Images';

const namesOf = (folder, ending) =>
  readdirSync(folder, { recursive: true })
    .filter((file) => ending.test(file))
    .map((file) => file.split(path.sep).join('/').replace(ending, ''))
    .sort();

function draw(name) {
  const drawing = readFileSync(`${IMAGES}/svg/${name}.svg`);
  mkdirSync(path.dirname(`${IMAGES}/${name}`), { recursive: true });
  for (const scale of [1, 2, 3]) {
    const picture = new Resvg(drawing, { fitTo: { mode: 'zoom', value: scale } }).render().asPng();
    writeFileSync(`${IMAGES}/${name}${scale === 1 ? '' : `@${scale}x`}.png`, picture);
  }
}

function list(file, names, addressOf) {
  const rows = names.map(
    (name) => `  ${/^\w+$/.test(name) ? name : `'${name}'`}: require('./${addressOf(name)}') as ImageSourcePropType,`,
  );
  const text = [
    '// Written by scripts/images.mjs.',
    "import type { ImageSourcePropType } from 'react-native';",
    '',
    'export const pictures = {',
    ...rows,
    '};',
    '',
  ];
  writeFileSync(`${IMAGES}/${file}`, text.join('\n'));
}

const drawings = namesOf(`${IMAGES}/svg`, /\.svg$/);
for (const name of drawings) draw(name);

const all = namesOf(IMAGES, /(?<!@[23]x)\.png$/);
list('pictures.ts', all, (name) => `${name}.png`);
// A browser draws them itself, sharp at any size.
list('pictures.web.ts', all, (name) => (drawings.includes(name) ? `svg/${name}.svg` : `${name}.png`));
