type Hash = [number, number, number, number, number, number, number, number];

// From the SHA-256 standard: the first 32 bits of the fractions of the square roots of the first 8 primes, and of the
// cube roots of the first 64.
const START: Hash = [0x6a09e667, 0xbb67ae85, 0x3c6ef372, 0xa54ff53a, 0x510e527f, 0x9b05688c, 0x1f83d9ab, 0x5be0cd19];
// biome-ignore format: a table
const ROUNDS = [
  0x428a2f98, 0x71374491, 0xb5c0fbcf, 0xe9b5dba5, 0x3956c25b, 0x59f111f1, 0x923f82a4, 0xab1c5ed5,
  0xd807aa98, 0x12835b01, 0x243185be, 0x550c7dc3, 0x72be5d74, 0x80deb1fe, 0x9bdc06a7, 0xc19bf174,
  0xe49b69c1, 0xefbe4786, 0x0fc19dc6, 0x240ca1cc, 0x2de92c6f, 0x4a7484aa, 0x5cb0a9dc, 0x76f988da,
  0x983e5152, 0xa831c66d, 0xb00327c8, 0xbf597fc7, 0xc6e00bf3, 0xd5a79147, 0x06ca6351, 0x14292967,
  0x27b70a85, 0x2e1b2138, 0x4d2c6dfc, 0x53380d13, 0x650a7354, 0x766a0abb, 0x81c2c92e, 0x92722c85,
  0xa2bfe8a1, 0xa81a664b, 0xc24b8b70, 0xc76c51a3, 0xd192e819, 0xd6990624, 0xf40e3585, 0x106aa070,
  0x19a4c116, 0x1e376c08, 0x2748774c, 0x34b0bcb5, 0x391c0cb3, 0x4ed8aa4a, 0x5b9cca4f, 0x682e6ff3,
  0x748f82ee, 0x78a5636f, 0x84c87814, 0x8cc70208, 0x90befffa, 0xa4506ceb, 0xbef9a3f7, 0xc67178f2,
];

const rotate = (word: number, by: number) => (word >>> by) | (word << (32 - by));

/** The text's UTF-8 bytes, a set bit, zeros to fill the last 64-byte block, and the text's length in bits. */
function pad(text: string): DataView {
  const bytes = encodeURIComponent(text).match(/%..|./g) ?? [];
  const padded = new DataView(new ArrayBuffer((((bytes.length + 8) >> 6) << 6) + 64));
  bytes.forEach((byte, at) => {
    padded.setUint8(at, byte.length === 3 ? Number.parseInt(byte.slice(1), 16) : byte.charCodeAt(0));
  });
  padded.setUint8(bytes.length, 0x80);
  padded.setUint32(padded.byteLength - 4, bytes.length * 8);
  return padded;
}

/** Expands the sixteen words of a block to one word for each of the 64 rounds. */
function schedule(padded: DataView, block: number): DataView {
  const words = new DataView(new ArrayBuffer(256));
  for (let at = 0; at < 64; at += 4) words.setUint32(at, padded.getUint32(block + at));
  for (let at = 64; at < 256; at += 4) {
    const early = words.getUint32(at - 60);
    const late = words.getUint32(at - 8);
    const mixedEarly = rotate(early, 7) ^ rotate(early, 18) ^ (early >>> 3);
    const mixedLate = rotate(late, 17) ^ rotate(late, 19) ^ (late >>> 10);
    words.setUint32(at, words.getUint32(at - 64) + mixedEarly + words.getUint32(at - 28) + mixedLate);
  }
  return words;
}

function addBlock(hash: Hash, words: DataView): Hash {
  let [a, b, c, d, e, f, g, h] = hash;
  ROUNDS.forEach((round, i) => {
    const choice = (e & f) ^ (~e & g);
    const first = h + (rotate(e, 6) ^ rotate(e, 11) ^ rotate(e, 25)) + choice + round + words.getUint32(i * 4);
    const majority = (a & b) ^ (a & c) ^ (b & c);
    const second = (rotate(a, 2) ^ rotate(a, 13) ^ rotate(a, 22)) + majority;
    [h, g, f, e, d, c, b, a] = [g, f, e, (d + first) | 0, c, b, a, (first + second) | 0];
  });
  return [hash[0] + a, hash[1] + b, hash[2] + c, hash[3] + d, hash[4] + e, hash[5] + f, hash[6] + g, hash[7] + h];
}

/** The SHA-256 digest of a text, as 64 lower-case hexadecimal digits. The browsers' own function is asynchronous. */
export function sha256(text: string): string {
  const padded = pad(text);
  let hash = START;
  for (let block = 0; block < padded.byteLength; block += 64) hash = addBlock(hash, schedule(padded, block));
  return hash.map((word) => (word >>> 0).toString(16).padStart(8, '0')).join('');
}
