import { existsSync } from 'node:fs';
import { defineConfig } from '@playwright/test';
import chromium from '@sparticuz/chromium';

/** The browser comes with the install; `TALVEX_CHROME` names another one. */
const executablePath = process.env['TALVEX_CHROME'] ?? (await chromium.executablePath());
if (!existsSync(executablePath)) throw new Error(`No browser at ${executablePath}`);

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  fullyParallel: true,
  forbidOnly: Boolean(process.env['CI']),
  // A busy machine may starve a browser once; a journey that passes only the second time is reported as flaky.
  retries: process.env['CI'] ? 1 : 0,
  workers: 4,
  timeout: 90_000,
  expect: { timeout: 10_000 },
  reporter: [['list']],
  use: {
    locale: 'es-MX',
    timezoneId: 'America/Mexico_City',
    viewport: { width: 1440, height: 900 },
    trace: 'on-first-retry',
    launchOptions: {
      executablePath,
      // Drawing without a graphics card, several browsers at once, is slower by far when it is emulated.
      args: ['--disable-gpu'],
    },
  },
});
