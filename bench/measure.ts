import { execSync, spawn } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import { type Browser, type BrowserContext, chromium, type Page } from '@playwright/test';

/** Measures the web build: how it starts, beside an application with one blank screen in its navigator, and how a list of 5,000 plans scrolls. */

const root = path.resolve(__dirname, '..');
const median = (values: number[]): number => values.toSorted((one, other) => one - other)[Math.floor(values.length / 2)]!;

async function serve(site: string, port: number): Promise<() => void> {
  const env = { ...process.env, SITE: site, PORT: String(port) };
  const server = spawn(process.execPath, ['--import', 'tsx', 'server/web.ts'], { cwd: root, env, stdio: ['ignore', 'pipe', 'ignore'] });
  await new Promise((resolve) => server.stdout.once('data', resolve));
  return () => void server.kill();
}

/** Milliseconds from the request until the text is drawn, each time in a browser that knows nothing of the page. */
async function timeTo(browser: Browser, url: string, text: string): Promise<number> {
  const context = await browser.newContext();
  const page = await context.newPage();
  await page.goto(url, { waitUntil: 'commit' });
  await page.getByText(text, { exact: true }).first().waitFor();
  const time = await page.evaluate(() => performance.now());
  await context.close();
  return time;
}

async function measureStart(browser: Browser, own: string, blank: string): Promise<void> {
  const times = { own: [] as number[], blank: [] as number[] };
  // In turns, so that both meet the same machine.
  for (let run = 0; run < 21; run++) {
    times.own.push(await timeTo(browser, own, '忘记密码'));
    times.blank.push(await timeTo(browser, blank, '空白'));
  }
  const [ownTime, blankTime] = [median(times.own), median(times.blank)];
  console.log(`start: ${ownTime.toFixed(0)} ms to the login, ${(ownTime / blankTime).toFixed(2)} times a blank application`);
}

/** Answers the list's first page with as many plans as the user of a large company would have loaded after hours. */
async function answerWithPlans(context: BrowserContext, count: number): Promise<void> {
  await context.route(/listSceneInstallPickingPage/, async (route) => {
    const response = await route.fetch();
    const { data, ...answer } = (await response.json()) as { data: { itemList: object[] } };
    const itemList = Array.from({ length: count }, (_row, index) => ({ ...data.itemList[index % data.itemList.length] }));
    await route.fulfill({ response, json: { ...answer, data: { ...data, itemList } } });
  });
}

/** Scrolls through the list for some seconds; a frame that took longer than two is one that the eye notices. */
const scroll = (page: Page): Promise<{ frames: number; late: number }> =>
  page.evaluate(async () => {
    const list = [...document.querySelectorAll('div')].filter((box) => box.scrollHeight > box.clientHeight + 1000).at(-1)!;
    let [frames, late, last] = [0, 0, performance.now()];
    const end = last + 4000;
    while (last < end) {
      list.scrollTop += 60;
      const now = await new Promise<number>((resolve) => requestAnimationFrame(resolve));
      frames += 1;
      if (now - last > 34) late += 1;
      last = now;
    }
    return { frames, late };
  });

async function measureList(browser: Browser, url: string): Promise<void> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true, baseURL: url });
  const page = await context.newPage();
  await page.goto('/');
  await page.getByPlaceholder('登录账号').fill('wangfang');
  await page.getByPlaceholder('登录密码').fill('Lumora2026');
  await page.getByRole('checkbox').tap({ position: { x: 8, y: 24 } });
  await page.getByRole('button', { name: '登录', exact: true }).tap();
  await page.getByText('我的业务', { exact: true }).waitFor();
  await answerWithPlans(context, 5000);
  const start = Date.now();
  await page.evaluate(() => {
    const { navigator } = (globalThis as any).developer.App;
    navigator.navigate('VodidiInstallPicking', {});
  });
  await page.getByText('春晖装饰').first().waitFor();
  const first = Date.now() - start;
  await page.waitForFunction(() => [...document.querySelectorAll('div')].some((box) => box.scrollHeight > box.clientHeight + 1000));
  const { frames, late } = await scroll(page);
  console.log(`list of 5,000 plans: first rows after ${first} ms; ${late} of ${frames} frames late while scrolling`);
}

async function main(): Promise<void> {
  execSync('node ../../node_modules/expo/bin/cli export -p web --output-dir ../../dist/blank', {
    cwd: path.join(root, 'bench/blank'),
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    stdio: 'ignore',
  });
  const stops = [await serve('dist/web', 18201), await serve('dist/blank', 18202)];
  const executablePath = process.env['CHROMIUM'] ?? execSync('command -v chromium', { encoding: 'utf8' }).trim();
  const browser = await chromium.launch({ executablePath, args: ['--no-sandbox', '--disable-dev-shm-usage'] });
  try {
    await measureStart(browser, 'http://127.0.0.1:18201/', 'http://127.0.0.1:18202/');
    await measureList(browser, 'http://127.0.0.1:18201/');
  } finally {
    await browser.close();
    stops.forEach((stop) => stop());
  }

  for (const platform of ['android', 'ios']) {
    const folder = path.join(root, 'dist/phones/_expo/static/js', platform);
    const bytes = fs.existsSync(folder)
      ? fs.readdirSync(folder).reduce((sum, name) => sum + fs.statSync(path.join(folder, name)).size, 0)
      : 0;
    console.log(`${platform} bytecode: ${bytes ? `${(bytes / 1e6).toFixed(1)} MB` : 'not built (npm run phones)'}`);
  }
}

void main();
