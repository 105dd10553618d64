// Records the clips of the sandbox's library from its own drawings, in a browser.
// After changing a drawing: node --import tsx scripts/libraryClips.mjs
import { mkdirSync, writeFileSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { drawPicture } from '../sandbox/world/content/drawings.ts';
import { library } from '../sandbox/world/content/library.ts';

const FOLDER = 'sandbox/clips';

/** Runs in the browser. A ring over the picture fills and empties four times, as a guide for breathing or counting. */
async function film(drawing) {
  const SECONDS = 12;
  const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 400 });
  const paper = canvas.getContext('2d');
  const picture = new Image();
  picture.src = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
  await picture.decode();

  const parts = [];
  const recorder = new MediaRecorder(canvas.captureStream(12), {
    mimeType: 'video/mp4;codecs=vp9',
    videoBitsPerSecond: 90_000,
  });
  recorder.ondataavailable = ({ data }) => parts.push(data);
  const stopped = new Promise((resolve) => {
    recorder.onstop = resolve;
  });
  recorder.start();
  const start = performance.now();
  await new Promise((resolve) => {
    const draw = () => {
      const seconds = (performance.now() - start) / 1000;
      const breath = (1 - Math.cos((seconds / SECONDS) * 8 * Math.PI)) / 2;
      const zoom = 1.02 + 0.05 * breath;
      paper.setTransform(zoom, 0, 0, zoom, 320 * (1 - zoom), 200 * (1 - zoom));
      paper.drawImage(picture, 0, 0, 640, 400);
      paper.resetTransform();
      paper.lineWidth = 10;
      paper.strokeStyle = 'rgba(33, 32, 32, 0.25)';
      paper.beginPath();
      paper.arc(585, 55, 30, 0, 2 * Math.PI);
      paper.stroke();
      paper.strokeStyle = '#FFFCFA';
      paper.beginPath();
      paper.arc(585, 55, 30, -Math.PI / 2, 2 * Math.PI * breath - Math.PI / 2);
      paper.stroke();
      if (seconds < SECONDS) requestAnimationFrame(draw);
      else resolve();
    };
    draw();
  });
  recorder.stop();
  await stopped;
  return Array.from(new Uint8Array(await new Blob(parts).arrayBuffer()));
}

mkdirSync(FOLDER, { recursive: true });
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
const pictures = new Set(Object.values(library).flatMap(({ kind, picture }) => (kind === 'video' ? [picture] : [])));
await Promise.all(
  [...pictures].map(async (name) => {
    const page = await browser.newPage();
    writeFileSync(`${FOLDER}/${name}.mp4`, Buffer.from(await page.evaluate(film, drawPicture(name))));
  }),
);
await browser.close();
