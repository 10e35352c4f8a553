import { expect, type Page } from '@playwright/test';
import { looksFaults } from './looks';
import { signIn, test } from './phone';

/** What the application offers developers. */
interface Developer {
  App: { navigator: { goBack: () => void; getState: () => { index: number } } };
  /** The screens that are built. */
  routes: string[];
  open: (route: string) => void;
}

const developer = <Answer, Given>(page: Page, use: (tools: Developer, given: Given) => Answer, given: Given): Promise<Answer> =>
  page.evaluate(`(${use.toString()})(globalThis.developer, ${JSON.stringify(given)})`);

/** Requests that are under way. What a screen shows is complete once there are none. */
function watchRequests(page: Page): () => Promise<void> {
  let open = 0;
  let last = Date.now();
  const count = (change: number) => (): void => {
    open += change;
    last = Date.now();
  };
  page.on('request', count(1));
  page.on('requestfinished', count(-1));
  page.on('requestfailed', count(-1));
  return async () => {
    const patience = Date.now() + 2000;
    do {
      await page.waitForTimeout(10);
      // Answered once the page has drawn what came last, however long that takes it.
      await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn))));
    } while (Date.now() < patience && (open > 0 || Date.now() - last < 35));
  };
}

const leavesTheSession = ['Login', 'YavelLogin'];
/** Drawn as they are for a reason. */
const exempt = [
  // One beside the other from A to Z: a finger slides along them.
  /: 跳到[A-Z#]$/,
  // What was received keeps its colour in the statistics.
  /^faint 4\.0: (?:[\d,.]+|--)$/,
];
/** What a failed read must not pass for: nothing there, or a sum of nothing. */
const nothing = /暂无数据|(?:总金额|共有?|订单)[^\d-]{0,3}0(?:\.0+)?(?![\d.])/;

// A fault names its place. A trace of so many screens would take longer than the walk itself.
test.use({ viewport: { width: 360, height: 740 }, trace: 'off' });

/** The screens are shared out, so that the time stays the same when there are more. */
const parts = 3;

for (const mode of ['ordinary', 'empty', 'sparse', 'nameless', 'failing']) {
  for (let part = 0; part < parts; part += 1) {
    test(`every screen opens with its tabs and its first record, with ${mode} answers, ${part + 1} of ${parts}`, async ({
      page,
      context,
    }) => {
      const faults: string[] = [];
      let place = '';
      page.on('pageerror', ({ message }) => faults.push(`${place}: ${message}`));
      const settle = watchRequests(page);
      const look = async (): Promise<void> => {
        const seen = await looksFaults(page);
        const [mistaken] = mode === 'failing' ? ((await page.locator('body').innerText()).match(nothing) ?? []) : [];
        if (mistaken) seen.push(`a failure reads as ${mistaken}`);
        faults.push(...seen.filter((fault) => !exempt.some((text) => text.test(fault))).map((fault) => `${place}: ${fault}`));
      };
      await signIn(page, 'wangfang');
      const all = await developer(page, ({ routes }) => routes, 0);
      const screens = all.filter((name, index) => index % parts === part && !leavesTheSession.includes(name));
      test.setTimeout(30_000 + 4_000 * screens.length);
      await context.request.post('/stand-in/mode', { data: { mode } });

      for (const screen of screens) {
        place = screen;
        await developer(page, ({ open }, route) => open(route), screen);
        await settle();
        const tabs = page.getByRole('tablist').first().getByRole('tab');
        // Those of a system's main screen are screens of their own.
        const count = screen.endsWith('MainTab') ? 0 : await tabs.count();
        for (let tab = 0; tab < Math.max(1, count); tab += 1) {
          place = `${screen}, tab ${tab}`;
          if (tab) await tabs.nth(tab).dispatchEvent('click');
          if (tab) await settle();
          await look();
          const card = page.getByRole('button', { name: /^查看/ }).filter({ visible: true }).first();
          if (!(await card.count())) continue;
          await card.dispatchEvent('click');
          await settle();
          place += ', first record';
          await look();
          await developer(
            page,
            ({ App }) => {
              if (App.navigator.getState().index) App.navigator.goBack();
            },
            0,
          );
        }
      }
      // A screen that cannot be drawn takes the whole application with it.
      await developer(page, ({ open }, route) => open(route), 'VodidiHome');
      await expect(page.getByText('上海筑和建材有限公司').filter({ visible: true }).last()).toBeVisible();
      const calls = (await (await context.request.get('/stand-in/calls')).json()) as { method: string; reason: string; text: string }[];
      const broken = calls.filter(({ reason }) => reason !== 'refused').map(({ method, text }) => `${method}: ${text}`);
      expect([...new Set([...faults, ...broken])]).toEqual([]);
    });
  }
}
