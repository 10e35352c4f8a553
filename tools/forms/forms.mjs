import { spawn } from 'node:child_process';
import { once } from 'node:events';
import fs from 'node:fs';
import { chromium } from '@playwright/test';
// Reads what is written in TypeScript.
import 'tsx';
import { addVisitor } from './visitor.mjs';

const { default: config } = await import('../../playwright.config.ts');
const { default: signedIn } = await import('../../bench/signedIn.ts');

/** The names of all methods that change something. */
const changing = fs
  .readdirSync('src/api')
  .filter((file) => file.endsWith('.ts'))
  .flatMap((file) => [...fs.readFileSync(`src/api/${file}`, 'utf8').matchAll(/^\s+(\w+): chang(?:e|ing)\b/gm)].map(([, name]) => name));

/**
 * Opens all forms of the routes that the command line names, or of all routes. `look` runs in the page: it gets the way to a form, and returns
 * what to tell of it, line by line. `PAGES` says how many pages work at once.
 */
export async function visitForms(look) {
  const env = { ...process.env, PORT: '0' };
  const server = spawn(process.execPath, ['--import', 'tsx', 'server/web.ts'], { env, stdio: ['ignore', 'pipe', 'inherit'] });
  process.on('exit', () => server.kill());
  const [site] = String(await once(server.stdout, 'data')).split('\n');
  const { use } = config.default;
  const browser = await chromium.launch(use.launchOptions);
  const session = await signedIn.keptSession(browser, site);

  const openPage = async () => {
    const page = await browser.newPage({ ...use, ...session });
    await page.goto('/');
    // A busy machine takes its time.
    await page.waitForFunction(() => globalThis.developer?.App.api, undefined, { timeout: 120_000 });
    await page.evaluate(addVisitor, changing);
    return page;
  };
  let count = 0;
  const visit = async (route) => {
    const tell = (...line) => console.log([route, ...line].join(' | '));
    const page = await openPage();
    try {
      for (const way of await page.evaluate((name) => globalThis.visitor.find(name), route)) {
        count += 1;
        const lines = await page.evaluate(look, way).catch(({ message }) => [message]);
        for (const line of lines) tell(way.tab, ...way.steps, line);
      }
    } catch ({ message }) {
      tell(message);
    }
    await page.close();
  };

  const start = await openPage();
  const all = await start.evaluate(() => globalThis.developer.routes.filter((name) => !/(Detail|MainTab|Login)$/.test(name)));
  await start.close();
  const named = process.argv.slice(2);
  const routes = named.length ? named : all;
  const visitNext = async () => {
    for (let route = routes.shift(); route; route = routes.shift()) await visit(route);
  };
  await Promise.all(Array.from({ length: Number(process.env.PAGES ?? 3) }, visitNext));
  console.log(`${count} forms`);
  await browser.close();
  process.exit();
}
