import fs from 'node:fs';
import { defineConfig } from '@playwright/test';

const port = Number(process.env['PORT'] ?? 18080);
// `tools/browser.mjs` installs Debian's. Without a path, Playwright takes the one that it has fetched itself.
const debian = '/usr/bin/chromium-headless-shell';
const executablePath = process.env['CHROMIUM'] ?? (fs.existsSync(debian) ? debian : '');

// Tests reckon with the days of the company, as the platform and the browser do.
process.env['TZ'] = 'Asia/Shanghai';

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'dist/e2e',
  fullyParallel: true,
  // They mostly wait: more of them than there are processors keep these busy.
  workers: '125%',
  // On a busy machine a test takes minutes: only one that is stuck may end here.
  timeout: 600_000,
  expect: { timeout: 30_000 },
  reporter: 'list',
  webServer: { command: 'node --import tsx server/web.ts', url: `http://127.0.0.1:${port}/`, env: { PORT: String(port) } },
  use: {
    baseURL: `http://127.0.0.1:${port}/`,
    viewport: { width: 412, height: 915 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    screenshot: 'only-on-failure',
    launchOptions: { executablePath, args: ['--no-sandbox', '--disable-dev-shm-usage', '--disable-gpu'] },
  },
});
