const { readFileSync } = require('node:fs');
const { process: known } = require('@react-native/jest-preset/jest/assetFileTransformer.js');

/** The preset only tells where a picture is. Phones also know its size, which is in the first bytes of the file. */
module.exports = {
  process(source, path) {
    const file = readFileSync(path);
    const size = { width: file.readUInt32BE(16), height: file.readUInt32BE(20) };
    return { code: `${known(source, path).code}Object.assign(module.exports, ${JSON.stringify(size)});` };
  },
};
