import { defineConfig } from '@playwright/test';

// Most members live in this time zone. The sandbox and the browser use it, too.
process.env.TZ = process.env.ZONE ?? 'America/Toronto';

export default defineConfig<object, { moment: string; isTwice: boolean }>({
  projects: [
    { name: 'morning' },
    // Journeys that depend on dates run a second time on the evening after a clock change, a Sunday on which no
    // clinician works.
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
  // Long enough for a busy machine. Journeys that pass only at the second attempt are listed as flaky.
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
        // For video calls: a simulated camera, and a connection between two pages without a network.
        '--use-fake-device-for-media-stream',
        '--allow-loopback-in-peer-connection',
      ],
    },
    viewport: { width: 390, height: 844 },
    locale: 'en-CA',
    screenshot: 'only-on-failure',
  },
});
