import { expect, type Page } from '@playwright/test';
import { signIn, test } from './phone';

/** What the application offers developers. */
interface Developer {
  App: { navigator: { reset: (state: object) => void } };
  /** The screens that are built. */
  routes: string[];
}

const read = (page: Page): Promise<string[]> => page.evaluate(() => (globalThis as unknown as { developer: Developer }).developer.routes);

const open = (page: Page, name: string): Promise<void> =>
  page.evaluate((route) => {
    const { navigator } = (globalThis as unknown as { developer: Developer }).developer.App;
    navigator.reset({ index: 1, routes: [{ name: 'VodidiMainTab' }, { name: route }] });
  }, name);

const leavesTheSession = ['Login', 'YavelLogin'];

for (const mode of ['ordinary', 'empty', 'sparse', 'failing']) {
  test(`every screen opens, with ${mode} answers`, async ({ page, context }) => {
    test.setTimeout(120_000);
    const faults: string[] = [];
    let screen = '';
    page.on('pageerror', ({ message }) => faults.push(`${screen}: ${message}`));
    await signIn(page, 'wangfang');
    await context.request.post('/stand-in/mode', { data: { mode } });
    for (screen of (await read(page)).filter((name) => !leavesTheSession.includes(name))) {
      await open(page, screen);
      await page.waitForTimeout(250);
    }
    // A screen that cannot be drawn takes the whole application with it.
    await open(page, 'VodidiHome');
    await expect(page.getByText('上海筑和建材有限公司').filter({ visible: true }).last()).toBeVisible();
    const calls = (await (await context.request.get('/stand-in/calls')).json()) as { method: string; reason: string; text: string }[];
    const broken = calls.filter(({ reason }) => reason !== 'refused').map(({ method, text }) => `${method}: ${text}`);
    expect([...new Set([...faults, ...broken])]).toEqual([]);
  });
}
