import { execSync } from 'node:child_process';
import { defineConfig } from '@playwright/test';

const port = Number(process.env['PORT'] ?? 18080);
// Checks that need no browser read this file, too.
const browser = process.env['CHROMIUM'] ?? execSync('command -v chromium-headless-shell || true', { encoding: 'utf8' }).trim();

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'dist/e2e',
  fullyParallel: true,
  // They mostly wait: more of them than there are processors keep these busy.
  workers: '125%',
  // On a busy machine a test takes minutes: only one that is stuck may end here.
  timeout: 180_000,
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
    launchOptions: { executablePath: browser, args: ['--no-sandbox', '--disable-dev-shm-usage', '--disable-gpu'] },
  },
});
