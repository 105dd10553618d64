const { existsSync, readdirSync } = require('node:fs');
const { join } = require('node:path');
const { mergeWithBase } = require('./App/Config/merge');
const { builtIn } = require('./App/I18n/builtIn.ts');

const app = join(__dirname, 'App');
const rooms = readdirSync(app).filter((room) => existsSync(join(app, room, 'texts/en.ts')));

// In tests all texts are there from the beginning: most look at one feature, and none waits for the doors.
exports.builtIn = Object.fromEntries(
  ['en', 'fr'].map((language) => [
    language,
    rooms
      .map((room) => require(`./App/${room}/texts/${language}.ts`)[language])
      .reduce(mergeWithBase, builtIn[language]),
  ]),
);
