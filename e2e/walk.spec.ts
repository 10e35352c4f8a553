import { expect, type Page } from '@playwright/test';
import { lookAround } from './looks';
import { signIn, test } from './phone';

/** What the application offers developers. */
interface Developer {
  App: { navigator: { goBack: () => void; getState: () => { index: number } } };
  /** The screens that are built. */
  routes: string[];
  open: (route: string) => void;
}

/** Where the walk goes next: to a screen, to one of its tabs, or to the first record there. */
type Step = { screen: string } | { tab: number } | 'record';

interface Place {
  faults: string[];
  text: string;
  tabs: number;
  hasRecord: boolean;
}

/**
 * Gives a page what walks through it. Only a call for each place comes from outside: more of them would take longer than it takes to
 * draw the place.
 */
function addWalker(look: () => string[]): void {
  const page = globalThis as unknown as { developer: Developer; walk: (step: Step) => Promise<Place> };
  // What a screen shows is complete once no request is under way, and no script of a screen.
  let open = 0;
  let last = 0;
  const finish = (): void => {
    open -= 1;
    last = performance.now();
  };
  const { fetch } = globalThis;
  globalThis.fetch = (...request) => {
    open += 1;
    return fetch(...request).finally(finish);
  };
  new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (!(node instanceof HTMLScriptElement)) continue;
      open += 1;
      node.addEventListener('load', finish);
      node.addEventListener('error', finish);
    }
  }).observe(document, { childList: true, subtree: true });

  const settle = async (): Promise<void> => {
    const patience = performance.now() + 2000;
    do {
      await new Promise((resume) => setTimeout(resume, 10));
      await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
    } while (performance.now() < patience && (open > 0 || performance.now() - last < 35));
  };

  const seen = (selector: string, within: ParentNode = document): HTMLElement[] =>
    [...within.querySelectorAll<HTMLElement>(selector)].filter((element) => element.checkVisibility() && element.getClientRects().length);
  const tabs = (): HTMLElement[] => seen('[role=tab]', seen('[role=tablist]')[0] ?? document.createElement('div'));
  const record = (): HTMLElement | undefined =>
    seen('[role=button], button').find((button) => /^查看/.test(button.ariaLabel ?? button.textContent ?? ''));

  page.walk = async (step) => {
    const { App, open: openScreen } = page.developer;
    if (step === 'record') record()?.click();
    else if ('screen' in step) openScreen(step.screen);
    else {
      // The tab may lie below the record of another.
      if (App.navigator.getState().index) {
        App.navigator.goBack();
        await settle();
      }
      tabs()[step.tab]?.click();
    }
    await settle();
    return { faults: look(), text: document.body.innerText, tabs: tabs().length, hasRecord: Boolean(record()) };
  };
}

const walk = (page: Page, step: Step): Promise<Place> =>
  page.evaluate((next) => (globalThis as unknown as { walk: (step: Step) => Promise<Place> }).walk(next), step);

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

test.use({ viewport: { width: 360, height: 740 } });

/** Shared out among the workers, a list with the detail beside it: one by one, every other worker would get the lists, which take longer. */
const parts = 6;
/** One after the other in the same page, which knows the screens by then and draws them in half the time. */
const modes = ['ordinary', 'empty', 'sparse', 'nameless', 'failing'];

for (let part = 0; part < parts; part += 1) {
  test(`every screen opens with its tabs and its first record, whatever the answers, ${part + 1} of ${parts}`, async ({
    page,
    context,
  }) => {
    const faults: string[] = [];
    let place = '';
    page.on('pageerror', ({ message }) => faults.push(`${place}: ${message}`));
    const go = async (step: Step): Promise<Place> => {
      const found = await walk(page, step);
      const [mistaken] = place.startsWith('failing') ? (nothing.exec(found.text) ?? []) : [];
      if (mistaken) found.faults.push(`a failure reads as ${mistaken}`);
      faults.push(...found.faults.filter((fault) => !exempt.some((text) => text.test(fault))).map((fault) => `${place}: ${fault}`));
      return found;
    };
    const visit = async (mode: string, screen: string): Promise<void> => {
      place = `${mode} answers, ${screen}`;
      let found = await go({ screen });
      // Those of a system's main screen are screens of their own.
      const tabs = screen.endsWith('MainTab') ? 1 : Math.max(1, found.tabs);
      for (let tab = 0; tab < tabs; tab += 1) {
        place = `${mode} answers, ${screen}, tab ${tab}`;
        if (tab) found = await go({ tab });
        if (!found.hasRecord) continue;
        place += ', first record';
        await go('record');
      }
    };

    await page.addInitScript(`(${addWalker.toString()})(${lookAround.toString()})`);
    await signIn(page, 'wangfang');
    const all = await page.evaluate(() => (globalThis as unknown as { developer: Developer }).developer.routes);
    const screens = all.filter((name, index) => (index >> 1) % parts === part && !leavesTheSession.includes(name));
    test.setTimeout(30_000 + 10_000 * screens.length);
    for (const mode of modes) {
      await context.request.post('/stand-in/mode', { data: { mode } });
      for (const screen of screens) await visit(mode, screen);
      // A screen that cannot be drawn takes the whole application with it.
      await walk(page, { screen: 'VodidiHome' });
      await expect(page.getByText('上海筑和建材有限公司').filter({ visible: true }).last()).toBeVisible();
    }
    const calls = (await (await context.request.get('/stand-in/calls')).json()) as { method: string; reason: string; text: string }[];
    const broken = calls.filter(({ reason }) => reason !== 'refused').map(({ method, text }) => `${method}: ${text}`);
    expect([...new Set([...faults, ...broken])]).toEqual([]);
  });
}
