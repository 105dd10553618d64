// Adds a page to the HTML that members see until the app's scripts have loaded: the welcome page, or the logo for
// members who are signed in. Texts, pictures and colours come from the app. The layout is a copy of the app's, and
// e2e/earlyPage.journey.ts fails if the two differ.
import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const require = createRequire(import.meta.url);
const tsx = require('tsx/cjs/api');

/** Loads one of the app's TypeScript files. */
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
  // Loaded here and not at the top, because the command for a release chooses the settings after it has loaded this
  // file.
  const { default: settings } = load(require('../settings.cjs').settingsFile);
  const { linen, snow, charcoal } = Palette;
  const used = { linen, snow, charcoal, 'main-button': mainButtons[settings.BRAND_ID ?? 'qel'] };
  return Object.entries(used)
    .map(([name, colour]) => `--${name}: ${colour}`)
    .join('; ');
}

/** Also writes the page's script into the folder of the app's scripts. */
export function addEarlyPage(folder) {
  const file = join(folder, 'index.html');
  const html = readFileSync(file, 'utf8');
  const [, base, scripts] = /<script src="([^"]*?)(\/_expo\/[^"]*\/)/.exec(html);

  const script = read('earlyPage.js');
  // Browsers cache scripts permanently, so the name changes with the code.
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
    html
      // earlyPage.js decides when the fonts are loaded.
      .replaceAll('rel="preload" as="font"', 'as="font"')
      .replace('<div id="root"></div>', () => `<div id="root"></div>\n    ${page}`),
  );
}
