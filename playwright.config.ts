import { defineConfig } from '@playwright/test';

// Where most members live. The sandbox and the browser are there, too.
process.env.TZ = process.env.ZONE ?? 'America/Toronto';

export default defineConfig<object, { moment: string; isTwice: boolean }>({
  projects: [
    { name: 'morning' },
    // The services carry out every change twice, as when an answer is lost on its way and the browser asks again.
    { name: 'twice', testIgnore: /(earlyPage|kit|malformed)\.journey/i, use: { isTwice: true } },
    // What depends on dates runs a second time on the evening after a change of clocks, when nobody works.
    ...(process.env.MOMENT
      ? []
      : [
          {
            name: 'sunday',
            testMatch: /(booking|habits|wellness|activity)\.journey/i,
            use: { moment: '2027-11-07T19:00' },
          },
        ]),
  ],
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
