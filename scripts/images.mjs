// Draws the pictures of public/pictures for phones, which need each in three sizes, and lists them for the app. Also
// draws the bodies on which members point.
// After changing a drawing: node scripts/images.mjs
import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { smallPng } from './smallPng.mjs';

const DRAWINGS = 'public/pictures';
const IMAGES = 'App/Images';
const BODIES = 'packages/components/src/body-part/resources';

/** Drawings that also get a dark version. */
const withDarkVersion = `
  ic_profile ic_logo ic_logo_tessarin_heart logo_lockup logo_icon_nurse logo_tessarin_brand
  il_add_email il_download il_email il_family_empty il_geolocation il_home_empty content_loading
  welcome_slide_0 welcome_slide_1 welcome_slide_2 welcome_slide_3 WellBeing/empty_chart
  ic_homescreen_cta_concerns ic_homescreen_cta_family_relationships ic_homescreen_cta_financial
  ic_homescreen_cta_health_navigation ic_homescreen_cta_legal ic_homescreen_cta_mental_health
  ic_homescreen_cta_nutrition ic_homescreen_cta_prescriptions ic_homescreen_cta_work_career
  WellnessCategories/familyRelationships WellnessCategories/financial WellnessCategories/legal
  WellnessCategories/mentalHealth WellnessCategories/physicalHealth WellnessCategories/workCareer
`;

/** Lines become light and backgrounds dark. People, clothes and brand colours keep their colours. */
const darkColours = {
  '#212020': '#FFEFE2',
  '#FFEFE2': '#FFEFE226',
  '#CDECF8': '#C4E6F126',
  '#FBDCC8': '#EC987633',
  '#FFFCFA': '#373736',
  '#F4F4F4': '#373736',
  '#E7E2DD': '#4B4947',
};

const fileOf = (name) => `${DRAWINGS}/${name}.svg`;
const nightNameOf = (name) => name + (name.startsWith('WellnessCategories/') ? 'Dark' : '_dark');

function drawNight(name) {
  const drawing = readFileSync(fileOf(name), 'utf8').replace(
    /#[0-9A-F]{6}\b/g,
    (colour) => darkColours[colour] ?? colour,
  );
  writeFileSync(
    fileOf(nightNameOf(name)),
    `<!-- Written by scripts/images.mjs from its twin for the day. -->\n${drawing}`,
  );
}

const render = (drawing, options) => smallPng(new Resvg(drawing, options).render());

function drawForPhones(name) {
  const drawing = readFileSync(fileOf(name));
  mkdirSync(path.dirname(`${IMAGES}/${name}`), { recursive: true });
  for (const scale of [1, 2, 3]) {
    const file = `${IMAGES}/${name}${scale === 1 ? '' : `@${scale}x`}.png`;
    writeFileSync(file, render(drawing, { fitTo: { mode: 'zoom', value: scale } }));
  }
}

/** Large enough to point at a finger. The labels must use one of the app's own fonts. */
function drawBodyForPhones(file) {
  const font = { loadSystemFonts: false, fontDirs: ['App/Platform/typefaces'], defaultFontFamily: 'Roboto' };
  const drawing = render(readFileSync(file), { fitTo: { mode: 'zoom', value: 2 }, font });
  writeFileSync(file.replace('.svg', '.png'), drawing);
}

/** Draws the logo in the middle of a square. `share` is its part of the width. */
function drawAppIcon(file, side, share, background) {
  const length = 92 / share;
  const corner = 50 - length / 2;
  const logo = readFileSync(fileOf('ic_logo'), 'utf8');
  const drawing = logo.replace(/viewBox="[^"]+"/, `viewBox="${corner} ${corner} ${length} ${length}"`);
  writeFileSync(file, render(drawing, { fitTo: { mode: 'width', value: side }, background }));
}

function listPictures(file, rows) {
  const text = [
    '// Written by scripts/images.mjs.',
    "import type { ImageSourcePropType } from 'react-native';",
    '',
    ...rows,
    '};',
    '',
  ];
  writeFileSync(`${IMAGES}/${file}`, text.join('\n'));
}

withDarkVersion.trim().split(/\s+/).forEach(drawNight);

const names = readdirSync(DRAWINGS, { recursive: true })
  .filter((file) => file.endsWith('.svg'))
  .map((file) => file.split(path.sep).join('/').replace('.svg', ''))
  .sort();

function row(name, value) {
  const key = /^\w+$/.test(name) ? name : `'${name}'`;
  const line = `  ${key}: ${value},`;
  return line.length > 120 ? line.replace(': ', ':\n    ') : line;
}

names.forEach(drawForPhones);
listPictures('pictures.ts', [
  'export const pictures = {',
  ...names.map((name) => row(name, `require('./${name}.png') as ImageSourcePropType`)),
]);

/** Pictures on buttons are part of the script, so that they appear together with their screen. */
const controls = `
  ic_back ic_close ic_question ic_question_circle ic_hang_up ic_mic_muted ic_mic_unmuted ic_video ic_camera_rear
`;

const inline = (drawing) =>
  drawing
    .replace(/\s*\n\s*/g, '')
    .replaceAll('"', "'")
    .replace(/[<>#%]/g, encodeURIComponent);

// Browsers draw the SVG files themselves, sharp at any size. Their addresses are computed, because a `require` for each
// picture would make the first script larger.
const version = createHash('sha256')
  .update(names.map((name) => readFileSync(fileOf(name), 'utf8')).join(''))
  .digest('hex');
listPictures('pictures.web.ts', [
  'const picture = (name: string, width: number, height: number): ImageSourcePropType => ({',
  `  uri: \`\${process.env.EXPO_BASE_URL ?? ''}/pictures/\${name}.svg?${version.slice(0, 8)}\`,`,
  '  width,',
  '  height,',
  '});',
  '',
  'const control = (drawing: string, width: number, height: number): ImageSourcePropType => ({',
  '  uri: `data:image/svg+xml,${drawing}`,',
  '  width,',
  '  height,',
  '});',
  '',
  'export const pictures = {',
  ...names.map((name) => {
    const drawing = readFileSync(fileOf(name), 'utf8');
    const [, width, height] = drawing.match(/width="(\d+)" height="(\d+)"/);
    if (!controls.trim().split(/\s+/).includes(name)) return row(name, `picture('${name}', ${width}, ${height})`);
    return `  ${name}: control(\n    "${inline(drawing)}",\n    ${width},\n    ${height},\n  ),`;
  }),
]);

for (const file of readdirSync(BODIES)) if (file.endsWith('.svg')) drawBodyForPhones(`${BODIES}/${file}`);

mkdirSync(`${IMAGES}/launch`, { recursive: true });
drawAppIcon(`${IMAGES}/launch/icon.png`, 1024, 0.64, '#FFFCFA');
drawAppIcon(`${IMAGES}/launch/icon_android.png`, 1024, 0.46);
drawAppIcon(`${IMAGES}/launch/splash.png`, 600, 1);
drawAppIcon('public/apple-touch-icon.png', 180, 0.64, '#FFFCFA');
