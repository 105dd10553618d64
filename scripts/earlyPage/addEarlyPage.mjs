// Puts a page into the HTML that members see while the app's scripts are still on their way: the welcome page, or the logo
// for those who are signed in. Its texts, pictures and colours are taken from the app. Its layout repeats the app's, and
// e2e/earlyPage.journey.ts fails when the two differ.
import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const require = createRequire(import.meta.url);
const tsx = require('tsx/cjs/api');

/** A file of the app, which is written in TypeScript. */
const load = (file) => tsx.require(file, fileURLToPath(import.meta.url));
const read = (name) => readFileSync(new URL(name, import.meta.url), 'utf8');

function wordsIn(language) {
  const { builtIn } = load('../../App/I18n/builtIn.ts');
  const { createTranslator } = load('../../App/I18n/translator.ts');
  const translation = builtIn[language];
  const { t } = createTranslator([language], { [language]: { translation } }, { productName: translation.ProductName });
  return `<div class="words" lang="${language}">
            <h3>${t('WelcomeScreen.title')}</h3>
            <p>${t('WelcomeScreen.subtitle')}</p>
            <button type="button" class="main">${t('WelcomeScreen.signUp')}</button>
            <button type="button">${t('WelcomeScreen.logIn')}</button>
          </div>`;
}

function colours() {
  const { Palette } = load('../../App/Themes/palette.ts');
  const { mainButtons } = load('../../App/Themes/mainButtons.ts');
  // Only now, since the command for a release chooses the settings after it has loaded this file.
  const { default: settings } = load(require('../settings.cjs').settingsFile);
  const { linen, snow, charcoal } = Palette;
  const used = { linen, snow, charcoal, 'main-button': mainButtons[settings.BRAND_ID ?? 'qel'] };
  return Object.entries(used)
    .map(([name, colour]) => `--${name}: ${colour}`)
    .join('; ');
}

/** Leaves the script that shows the page among the app's own. */
export function addEarlyPage(folder) {
  const file = join(folder, 'index.html');
  const html = readFileSync(file, 'utf8');
  const [, base, scripts] = /<script src="([^"]*?)(\/_expo\/[^"]*\/)/.exec(html);

  const script = read('earlyPage.js');
  // Browsers keep a script for good, so its name changes with it.
  const place = `${scripts}early-${createHash('md5').update(script).digest('hex')}.js`;
  writeFileSync(join(folder, place), script);

  process.env.EXPO_BASE_URL = base;
  const { pictures } = load('../../App/Images/pictures.web.ts');
  const page = `<div id="early" style="${colours()}" hidden>
      <style>
${read('earlyPage.css')}
      </style>
      <img class="lockup" src="${pictures.logo_lockup.uri}" alt="" />
      <div class="welcome">
        <div class="hero"><img src="${pictures.welcome_slide_0.uri}" alt="" /></div>
        <div class="beside">
          <img class="logo" src="${pictures.ic_logo.uri}" alt="" loading="lazy" />
          ${['en', 'fr'].map(wordsIn).join('\n          ')}
        </div>
      </div>
    </div>
    <script src="${base}${place}"></script>`;
  writeFileSync(
    file,
    html.replace('<div id="root"></div>', () => `<div id="root"></div>\n    ${page}`),
  );
}
