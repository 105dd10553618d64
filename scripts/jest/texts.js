const { existsSync, readdirSync } = require('node:fs');
const { join } = require('node:path');
const { mergeWithBase } = require('../../App/Config/merge');
const { builtIn } = require('../../App/I18n/builtIn.ts');

const app = join(__dirname, '../../App');
const folders = readdirSync(app).filter((folder) => existsSync(join(app, folder, 'texts/en.ts')));

// In tests, the texts of all features are there from the start, since most tests don't load a feature as the app does.
exports.builtIn = Object.fromEntries(
  ['en', 'fr'].map((language) => [
    language,
    folders
      .map((folder) => require(`../../App/${folder}/texts/${language}.ts`)[language])
      .reduce(mergeWithBase, builtIn[language]),
  ]),
);
