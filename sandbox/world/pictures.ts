import { randomBytes } from 'node:crypto';

type Picture = { type: string; content: Buffer };

/** Pictures that members send, by key, and the permissions to send them. */
export type Pictures = {
  stored: Map<string, Picture>;
  /** The form fields that must be sent with the picture. */
  placeFor(key: string): { key: string; policy: string };
  store(key: string, policy: string, picture: Picture): boolean;
  /**
   * The path of the picture. It changes with each new picture, because browsers would show the old one from their
   * cache.
   */
  pathOf(key: string): string;
};

const healthCard = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 340 214" font-family="Helvetica, Arial, sans-serif">
<rect width="340" height="214" rx="14" fill="#C4E6F1"/><path d="M0 150q90-50 180-14t160-30v94a14 14 0 0 1-14 14H14a14 14 0 0 1-14-14z" fill="#EC9876"/>
<text x="22" y="42" font-size="17" fill="#212020">CARTE SANTÉ · SPÉCIMEN</text>
<text x="22" y="86" font-size="22" font-weight="bold" fill="#212020">TREM 8853 1412</text>
<text x="22" y="116" font-size="15" fill="#212020">MAYA TREMBLAY</text></svg>`;

export function createPictures(): Pictures {
  const policies = new Map<string, string>();
  /** By key. Changes with each permission. */
  const versions = new Map<string, string>();
  const stored = new Map<string, Picture>([
    ['id-card/7001', { type: 'image/svg+xml', content: Buffer.from(healthCard) }],
  ]);
  return {
    stored,
    placeFor(key) {
      const policy = randomBytes(12).toString('hex');
      policies.set(key, policy);
      versions.set(key, policy.slice(0, 6));
      return { key, policy };
    },
    store(key, policy, picture) {
      if (policies.get(key) !== policy) return false;
      stored.set(key, picture);
      return true;
    },
    pathOf: (key) => `/uploads/${key}${versions.has(key) ? `?version=${versions.get(key)}` : ''}`,
  };
}
