const { readFileSync } = require('node:fs');

/** What the app gets when it imports a font or a picture: the file, and the size of pictures. */
module.exports = {
  process(_source, file) {
    const content = readFileSync(file);
    // The size is among the first bytes of a PNG file.
    const size = file.endsWith('.png') && { width: content.readUInt32BE(16), height: content.readUInt32BE(20) };
    return { code: `module.exports = ${JSON.stringify({ file, ...size })};` };
  },
};
