// Writes the table of glyphs that `Glyph` draws. Add a name below, then: node scripts/glyphs.mjs
import { readFileSync, writeFileSync } from 'node:fs';
import { npx } from './npx.mjs';

const readSet = (name) => JSON.parse(readFileSync(`node_modules/@iconify-json/${name}/icons.json`, 'utf8'));
const community = readSet('mdi');
const google = readSet('ic');

// These appear before the home tabs, so they are part of the first script.
const first = `
  alert arrow-back-ios bug check checkbox-blank-outline checkbox-marked chevron-down chevron-left chevron-right close
  error-outline exit-to-app help information-outline lock minus-box qr-code refresh warning warning-outline
`;

const others = `
  accessibility-new account add-photo-alternate angle-right arrow-down arrow-downward arrow-forward-ios arrow-up article
  attach-file bell-badge block calendar-blank camera card-account-details chart-timeline-variant chat-plus-outline
  check-box check-box-outline-blank check-circle-outline chevron-up clock-outline clock-time-ten-outline close-circle
  cog-outline credit-card-outline delete directions-bike directions-run directions-walk done download drag-handle error
  expand-less expand-more eye eye-off fiber-manual-record file-outline file-plus-outline format-list-bulleted group
  headphones human image import-contacts info-outline information insights ios-search-sharp ios-share
  keyboard-arrow-down keyboard-arrow-up lock-open lock-outline map-marker microphone more-vert nightlight-round
  ondemand-video pencil person phone pill play-circle-outline plus-thick post-add radio-button-checked
  radio-button-unchecked schedule share shield-home swim sync timer-sand trophy-outline tune-vertical-variant whatshot
  wheelchair-accessibility wifi yoga
`;

// Names from other icon sets, with the similar icon that is drawn instead, so that all icons have one style.
const similar = { 'angle-right': 'chevron-right', 'ios-search-sharp': 'magnify' };

// In the community's set, "group" and "share" are other pictures.
const fromGoogle = ['group', 'share', 'ios-share'];

function bodyOf(name) {
  const inCommunity = community.icons[name] ?? community.icons[community.aliases[name]?.parent];
  const inGoogle = google.icons[`baseline-${name}`];
  const icon = fromGoogle.includes(name) ? inGoogle : (inCommunity ?? inGoogle);
  if (!icon) throw new Error(`No set has a glyph "${name}"`);
  return icon.body;
}

function pathOf(name) {
  const body = bodyOf(similar[name] ?? name);
  const paths = [...body.matchAll(/<path fill="currentColor" d="([^"]+)"\/>/g)];
  if (paths.map(([path]) => path).join('') !== body) throw new Error(`"${name}" doesn't consist of filled paths only`);
  // A path may begin with a relative position, which must become absolute before the paths are joined.
  return paths.map(([, path]) => path.replace(/^m(-?[\d.]+)[ ,]?(-?[\d.]+)(?=([a-z])?)/i, startHere)).join('');
}

const startHere = (_, x, y, command) => `M${x} ${y}${command ? '' : 'l'}`;

const FOLDER = 'App/Components/pictures/glyphs';

function write(file, table, names) {
  const rows = names
    .trim()
    .split(/\s+/)
    .map((name) => `  ${/^\w+$/.test(name) ? name : `'${name}'`}: '${pathOf(name)}',`);
  const text = `// Written by scripts/glyphs.mjs. Drawings: Material Design Icons and Material Icons, Apache License 2.0.\nexport const ${table} = {\n${rows.join('\n')}\n};\n`;
  writeFileSync(`${FOLDER}/${file}.ts`, text);
}

write('first', 'firstGlyphs', first);
write('others', 'otherGlyphs', others);
await npx(['biome', 'format', '--write', FOLDER]);
