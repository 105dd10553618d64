const hills = (far: string, near: string) =>
  `<path d="M0 270Q150 180 320 250T640 230V400H0z" fill="${far}"/><path d="M0 330Q200 260 380 320T640 300V400H0z" fill="${near}"/>`;
const disc = (x: number, y: number, radius: number, colour: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`;
const line = (path: string, colour: string, width = 26) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const box = (x: number, y: number, width: number, height: number, colour: string, radius = 12) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${colour}"/>`;
const backdrop = (colour: string) => box(0, 0, 640, 400, colour, 0);

/** Simple scenes of 640 by 400, one for each topic of the library. */
const scenes = {
  morning: backdrop('#FFEFE2') + disc(450, 190, 80, '#FFCB05') + hills('#EC9876', '#DD7146'),
  night:
    backdrop('#103767') +
    disc(450, 120, 62, '#FFEFE2') +
    disc(478, 104, 56, '#103767') +
    [90, 80, 170, 150, 260, 60, 330, 130, 560, 200]
      .map((x, index, all) => (index % 2 ? '' : disc(x, all[index + 1] ?? 0, 4, '#FFEFE2')))
      .join('') +
    hills('#1D4C83', '#0B2748'),
  sea:
    backdrop('#C4E6F1') +
    disc(180, 120, 54, '#FFFCFA') +
    line('M-20 240Q60 200 140 240T300 240T460 240T620 240T780 240', '#00B4BD', 40) +
    line('M-80 310Q0 270 80 310T240 310T400 310T560 310T720 310', '#004C6C', 60) +
    box(0, 305, 640, 95, '#004C6C', 0),
  stretch:
    backdrop('#EDF9F7') +
    box(110, 322, 420, 18, '#27C595', 9) +
    disc(218, 176, 32, '#8D5B3E') +
    line('M250 222L330 300L450 306', '#103767', 40) +
    line('M252 222L360 214L448 272', '#8D5B3E', 20),
  run:
    backdrop('#CDECF8') +
    hills('#A9DCCB', '#27C595') +
    disc(352, 92, 30, '#D9A47C') +
    line('M330 142L300 226', '#DD7146', 44) +
    line('M330 146L386 182L424 150M322 150L262 168L240 214', '#D9A47C', 18) +
    line('M302 234L364 266L340 336M296 234L250 290L184 288', '#103767', 26),
  strength:
    backdrop('#FEF9E8') +
    line('M200 200H440', '#636362', 20) +
    box(150, 120, 44, 160, '#212020') +
    box(204, 146, 30, 108, '#DD7146') +
    box(446, 120, 44, 160, '#212020') +
    box(406, 146, 30, 108, '#DD7146'),
  breath:
    backdrop('#F8F2F8') +
    disc(320, 200, 150, '#EBDCEF') +
    disc(320, 200, 108, '#D8BFE0') +
    disc(320, 200, 64, '#B58CC4') +
    disc(320, 200, 24, '#FFFCFA'),
  bowl:
    backdrop('#F6FAEB') +
    disc(250, 188, 46, '#E95D5D') +
    disc(330, 168, 54, '#FFCB05') +
    disc(404, 190, 44, '#27C595') +
    `<path d="M150 200H490A170 150 0 0 1 150 200z" fill="#103767"/>` +
    box(250, 336, 140, 14, '#103767', 7),
  cup:
    backdrop('#FFEFE2') +
    line('M270 110Q250 84 270 60M320 110Q300 84 320 60M370 110Q350 84 370 60', '#EC9876', 12) +
    line('M430 190Q510 190 500 240T420 282', '#004C6C', 24) +
    `<path d="M210 150H430V260A70 70 0 0 1 360 330H280A70 70 0 0 1 210 260z" fill="#004C6C"/>`,
  desk:
    backdrop('#C4E6F1') +
    box(200, 110, 240, 160, '#212020') +
    box(214, 124, 212, 132, '#FFFCFA', 4) +
    line('M240 160H370M240 190H400M240 220H330', '#DD7146', 12) +
    box(160, 270, 320, 18, '#636362', 9) +
    box(0, 300, 640, 100, '#EC9876', 0),
  together:
    backdrop('#FCF3F5') +
    disc(240, 158, 52, '#8D5B3E') +
    disc(404, 158, 52, '#F0C3A0') +
    `<path d="M130 400Q130 226 240 226T350 400z" fill="#DD7146"/><path d="M294 400Q294 226 404 226T514 400z" fill="#00B4BD"/>`,
  coins:
    backdrop('#FFF8E0') +
    [0, 1, 2, 3].map((count) => box(150, 300 - count * 30, 100, 24, '#F4B942')).join('') +
    [0, 1, 2, 3, 4, 5].map((count) => box(270, 300 - count * 30, 100, 24, '#DD7146')).join('') +
    [0, 1, 2, 3, 4, 5, 6, 7].map((count) => box(390, 300 - count * 30, 100, 24, '#27C595')).join(''),
  paint:
    backdrop('#F8F2F8') +
    disc(320, 200, 130, '#EC9876') +
    disc(262, 150, 26, '#E95D5D') +
    disc(334, 122, 26, '#FFCB05') +
    disc(396, 172, 26, '#27C595') +
    disc(384, 246, 26, '#00B4BD') +
    disc(286, 256, 34, '#F8F2F8'),
  bike:
    backdrop('#EDF9F7') +
    `<g fill="none" stroke="#212020" stroke-width="14"><circle cx="210" cy="260" r="74"/><circle cx="430" cy="260" r="74"/></g>` +
    line(
      'M210 260L276 160H392L430 260M276 160L320 260L392 160M320 260H210M262 134H296M392 160L380 118H414',
      '#DD7146',
      14,
    ),
  water:
    backdrop('#C4E6F1') +
    `<path d="M230 80H410L388 330H252z" fill="#FFFCFA"/><path d="M238 170H402L388 330H252z" fill="#00B4BD"/>` +
    disc(300, 230, 9, '#CDECF8') +
    disc(346, 270, 7, '#CDECF8') +
    disc(330, 206, 6, '#CDECF8'),
  book:
    backdrop('#FEF9E8') +
    `<path d="M320 130Q240 90 140 116V300Q240 276 320 316Q400 276 500 300V116Q400 90 320 130z" fill="#DD7146"/>` +
    `<path d="M320 124Q246 86 156 104V284Q246 262 320 300Q394 262 484 284V104Q394 86 320 124z" fill="#FFFCFA"/>` +
    line('M320 128V296', '#CCBFB4', 4),
} as const;

export type PictureName = keyof typeof scenes;

export function drawPicture(name: string): string | undefined {
  if (!Object.hasOwn(scenes, name)) return undefined;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 400">${scenes[name as PictureName]}</svg>`;
}
