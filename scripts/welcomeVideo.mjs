// Turns the first welcome picture into an animated clip that repeats without a visible jump. Needs ffmpeg.
// After changing the drawing: node scripts/welcomeVideo.mjs
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';

const SECONDS = 8;
const FRAMES_PER_SECOND = 24;

/** The picture's name, its background, and the clip's name. */
const clips = [
  ['welcome_slide_0', '#FFEFE2', 'welcome'],
  ['welcome_slide_0_dark', '#212020', 'welcome_dark'],
];

/** Phones play H.264. Not every browser has a licence for it, but all play VP9. */
const codecs = {
  '.mp4': ['-c:v', 'libx264', '-preset', 'veryslow', '-crf', '24', '-tune', 'animation'],
  '.web.mp4': ['-c:v', 'libvpx-vp9', '-b:v', '0', '-crf', '34', '-row-mt', '1'],
};

/** Swings between -1 and 1, starting at 0, `times` times in a round. */
const swing = (round, times = 1) => Math.sin(round * times * 2 * Math.PI);

/** Rises smoothly from 0 at the first moment to 1 at the second. */
function between(round, from, to) {
  const way = Math.min(Math.max((round * SECONDS - from) / (to - from), 0), 1);
  return way * way * (3 - 2 * way);
}

/** Rises to 1 at the given moment, and falls back to 0. */
const around = (round, moment, length) =>
  between(round, moment - length, moment) - between(round, moment, moment + length);

function dots(round, opacity) {
  const dot = (place) => {
    const lift = 3 * Math.max(0, Math.sin((round * SECONDS * 1.2 - place * 0.16) * 2 * Math.PI));
    return `<circle fill="#CCBFB4" cx="${276 + place * 14}" cy="${293 - lift}" r="4" opacity="${opacity}"/>`;
  };
  return [0, 1, 2].map(dot).join('');
}

/** Changes to the drawing at a point of the round. There are none at 0, where the clip begins and ends. */
function moves(round) {
  const eye = 1.9 * (1 - 0.9 * (around(round, 1.4, 0.12) + around(round, 6.1, 0.12)));
  const beat = 1.5 * (1 + 0.12 * (around(round, 0.9, 0.22) + around(round, 1.4, 0.22) + around(round, 5.4, 0.22)));
  const typing = between(round, 2, 2.4) - between(round, 4.4, 4.8);
  const line = (from, width) => width * (1 - between(round, 1.9, 2.3) + between(round, from, from + 0.7));
  return [
    [/(cx="236" cy="84" r=)"66"/, `$1"${66 + 3 * swing(round)}"`],
    [/translate\(176 202\)/, `translate(176 ${202 + 1.6 * swing(round, 2)})`],
    [/<circle (fill="#2A1712" cx="-7.2" cy="0") r="1.9"/, `<ellipse $1 rx="1.9" ry="${eye}"`],
    [/<circle (fill="#2A1712" cx="7.2" cy="0") r="1.9"/, `<ellipse $1 rx="1.9" ry="${eye}"`],
    [/(<path [^>]*d="M34 96H106[\s\S]*?<\/g>)/, `<g transform="translate(0 ${-4 * swing(round)})">$1</g>`],
    [/(translate\(70 129\)) scale\(1.5\)/, `$1 scale(${beat})`],
    [/width="76"/, `width="${line(4.7, 76)}"`],
    [/width="48"/, `width="${line(5.2, 48)}"`],
    [
      /(<path [^>]*d="M252 262h76[\s\S]*)<\/svg>/,
      `<g transform="translate(0 ${4 * swing(round)})">$1${dots(round, typing)}</g></svg>`,
    ],
  ];
}

function drawFrame(drawing, background, round) {
  const moved = moves(round).reduce((svg, [part, replacement]) => {
    if (!part.test(svg)) throw new Error(`The drawing has no ${part} any more`);
    return svg.replace(part, replacement);
  }, drawing);
  return new Resvg(moved, { fitTo: { mode: 'zoom', value: 2 }, background }).render();
}

async function film([name, background, clip], ending) {
  const drawing = readFileSync(`public/pictures/${name}.svg`, 'utf8');
  const { width, height } = drawFrame(drawing, background, 0);
  const input = [
    '-f',
    'rawvideo',
    '-pix_fmt',
    'rgba',
    '-s',
    `${width}x${height}`,
    '-r',
    `${FRAMES_PER_SECOND}`,
    '-i',
    '-',
  ];
  const colours = ['-vf', 'scale=out_color_matrix=bt709:out_range=tv', '-pix_fmt', 'yuv420p', '-colorspace', 'bt709'];
  const tags = ['-color_primaries', 'bt709', '-color_trc', 'bt709', '-color_range', 'tv', '-movflags', '+faststart'];
  const output = ['-an', ...codecs[ending], ...colours, ...tags, `App/Videos/${clip}${ending}`];
  const encoder = spawn('ffmpeg', ['-y', '-loglevel', 'error', ...input, ...output], {
    stdio: ['pipe', 'inherit', 'inherit'],
  });
  const frames = SECONDS * FRAMES_PER_SECOND;
  for (let frame = 0; frame < frames; frame += 1) {
    if (!encoder.stdin.write(drawFrame(drawing, background, frame / frames).pixels)) await once(encoder.stdin, 'drain');
  }
  encoder.stdin.end();
  const [code] = await once(encoder, 'close');
  if (code !== 0) throw new Error(`ffmpeg failed with code ${code}`);
}

for (const clip of clips) for (const ending of Object.keys(codecs)) await film(clip, ending);
