import { createHash } from 'node:crypto';
import { sha256 } from './sha256';

test('gives the published digests', () => {
  expect(sha256('')).toBe('e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855');
  expect(sha256('abc')).toBe('ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad');
});

// Padding errors appear when a text fills its last block except for up to nine bytes.
test("agrees with Node's implementation at every length around a block", () => {
  for (let length = 0; length <= 130; length++) {
    const text = 'é7€😀'.repeat(40).slice(0, length).toWellFormed();
    expect(sha256(text)).toBe(createHash('sha256').update(text, 'utf8').digest('hex'));
  }
});
