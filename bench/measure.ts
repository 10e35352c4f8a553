import { execSync, spawn } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import { type Browser, type BrowserContext, chromium, type Page } from '@playwright/test';
import config from '../playwright.config';
import { keptSession, knownVisitor, measureWork, signIn, timeTo, type Times } from './signedIn';

/**
 * Measures the web build: how it starts, beside an application with one blank screen in its navigator, how it answers who works with it,
 * and how a list of 5,000 plans scrolls. `SITE` names the folder of another build.
 */

const site = process.env['SITE'] ?? 'dist/web';
const runs = Number(process.env['RUNS'] ?? 21);
const port = Number(process.env['PORT'] ?? 18201);

const root = path.resolve(__dirname, '..');
const median = (values: number[]): number => values.toSorted((one, other) => one - other)[Math.floor(values.length / 2)]!;

async function serve(site: string, port: number): Promise<() => void> {
  const env = { ...process.env, SITE: site, PORT: String(port) };
  const server = spawn(process.execPath, ['--import', 'tsx', 'server/web.ts'], { cwd: root, env, stdio: ['ignore', 'pipe', 'ignore'] });
  await new Promise((resolve) => server.stdout.once('data', resolve));
  return () => void server.kill();
}

async function measureStart(browser: Browser, own: string, blank: string): Promise<void> {
  const session = await keptSession(browser, own);
  const times: Record<'login' | 'blank' | keyof Times, number[]> = {
    login: [],
    blank: [],
    home: [],
    tab: [],
    detail: [],
    dialog: [],
    key: [],
  };
  const timeOnce = async (baseURL: string, text: string): Promise<number> => {
    const [time, page] = await timeTo(browser, knownVisitor(baseURL), text);
    await page.context().close();
    return time;
  };
  // In turns, so that all meet the same machine.
  for (let run = 0; run < runs; run++) {
    times.login.push(await timeOnce(own, '忘记密码'));
    times.blank.push(await timeOnce(blank, '空白'));
    const work = await measureWork(browser, session);
    for (const name of ['home', 'tab', 'detail', 'dialog', 'key'] as const) times[name].push(work[name]);
  }
  const start = (name: 'login' | 'home'): string =>
    `${median(times[name]).toFixed(0)} ms, ${(median(times[name]) / median(times.blank)).toFixed(2)} times a blank application`;
  console.log(`start: ${start('login')}; signed in: ${start('home')}`);
  const rest = { tab: 'a tab', detail: "a card's detail", dialog: 'a long dialog', key: 'a key in an order of 300 lines' } as const;
  const answers = Object.entries(rest).map(([name, title]) => `${title} ${median(times[name as keyof Times]).toFixed(0)} ms`);
  console.log(`answers: ${answers.join(', ')}`);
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
  await signIn(page);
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
  const stops = [await serve(site, port), await serve('dist/blank', port + 1)];
  const browser = await chromium.launch(config.use!.launchOptions);
  try {
    await measureStart(browser, `http://127.0.0.1:${port}/`, `http://127.0.0.1:${port + 1}/`);
    await measureList(browser, `http://127.0.0.1:${port}/`);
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
