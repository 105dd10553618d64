import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.journey.ts',
  fullyParallel: true,
  workers: '50%',
  // Generous, for a machine that has other things to do. What needs a second run is listed as flaky.
  timeout: 60_000,
  expect: { timeout: 15_000 },
  retries: 2,
  reporter: 'list',
  outputDir: 'test-results',
  use: {
    launchOptions: {
      executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--no-first-run',
        // For video calls: a camera that films a clock, and a way from one page to the other without a network.
        '--use-fake-device-for-media-stream',
        '--allow-loopback-in-peer-connection',
      ],
    },
    viewport: { width: 390, height: 844 },
    locale: 'en-CA',
    screenshot: 'only-on-failure',
  },
});
