import { defineConfig } from '@playwright/test';
import journeys from '../playwright.config';

/**
 * The same journeys while the services carry out every change twice. That happens when an answer is lost and the browser
 * repeats the request.
 */
export default defineConfig<object, { isTwice: boolean }>({
  ...journeys,
  testDir: '.',
  testIgnore: /(earlyPage|kit|malformed)\.journey/i,
  outputDir: '../test-results',
  projects: [{ name: 'twice', use: { isTwice: true } }],
});
