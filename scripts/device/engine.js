// Makes Node behave like Hermes, the JavaScript engine on phones. Unit tests and `npm test device` run like this, because
// neither TypeScript nor browsers notice what fails only there.
{
  // Hermes lacks these.
  for (const path of [
    'Array.fromAsync',
    'Array.prototype.toSorted',
    'FinalizationRegistry',
    'Intl.DateTimeFormat.prototype.formatRange',
    'Intl.DisplayNames',
    'Intl.DurationFormat',
    'Intl.ListFormat',
    'Intl.Locale',
    'Intl.NumberFormat.prototype.formatRange',
    'Intl.PluralRules',
    'Intl.RelativeTimeFormat',
    'Intl.Segmenter',
    'Intl.supportedValuesOf',
    'Iterator',
    'Map.groupBy',
    'Object.groupBy',
    'Promise.try',
    'Promise.withResolvers',
    'RegExp.escape',
    'Temporal',
    'Uint8Array.fromBase64',
    'Uint8Array.prototype.toBase64',
  ]) {
    const names = path.split('.');
    const last = names.pop();
    delete names.reduce((owner, name) => owner[name], globalThis)[last];
  }
  // The methods of iterators, as in `map.values().filter()`.
  const iterator = Object.getPrototypeOf(Object.getPrototypeOf([].values()));
  for (const name of Object.getOwnPropertyNames(iterator)) delete iterator[name];

  // The results of `matchAll` have no named groups.
  const { matchAll } = String.prototype;
  String.prototype.matchAll = function* (pattern) {
    for (const match of matchAll.call(this, pattern)) yield Object.assign(match, { groups: undefined });
  };

  // iPhones split "GMT+2" into several parts, and call the last one minutes.
  const { formatToParts } = Intl.DateTimeFormat.prototype;
  Intl.DateTimeFormat.prototype.formatToParts = function (moment) {
    const split = ({ type, value }) =>
      value.split(/\b/).map((text, at) => ({ type: at ? 'minute' : type, value: text }));
    return formatToParts.call(this, moment).flatMap((part) => (part.type === 'timeZoneName' ? split(part) : part));
  };
}
