import type { Browser, BrowserContext, BrowserContextOptions, Locator, Page } from '@playwright/test';

/** What people do all day, as they meet it: signed in, at phone size. Every time is in milliseconds. */
export interface Times {
  home: number;
  tab: number;
  detail: number;
  dialog: number;
  key: number;
}

/** What `watchTexts` adds to a page. */
interface Watch {
  findTexts: (text: string) => Element[];
  /** `before`: what shows the text already. */
  timeDrawn: (text: string, before?: Element[]) => Promise<number>;
}

/**
 * Lets a page tell when a text that it didn't show before is drawn, to the frame. Whoever waits for it from outside looks less and less
 * often, up to 100 ms apart.
 */
const watchTexts = (context: BrowserContext): Promise<unknown> =>
  context.addInitScript(() => {
    Object.assign(globalThis, {
      findTexts(text: string): Element[] {
        const found = document.evaluate(`//*[text()="${text}"]`, document, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
        return Array.from({ length: found.snapshotLength }, (_item, index) => found.snapshotItem(index) as Element);
      },
      async timeDrawn(text: string, before: Element[] = []) {
        while (!this.findTexts(text).some((element) => !before.includes(element) && element.checkVisibility()))
          await new Promise(requestAnimationFrame);
        // The frame itself is drawn before the next event.
        await new Promise((resolve) => setTimeout(resolve));
        return performance.now();
      },
    });
  });

/** Milliseconds from the request until the text is drawn, each time in a browser that knows nothing of the page. */
export async function timeTo(browser: Browser, options: BrowserContextOptions, text: string): Promise<[number, Page]> {
  const context = await browser.newContext(options);
  await watchTexts(context);
  const page = await context.newPage();
  await page.goto('/', { waitUntil: 'commit' });
  return [await page.evaluate((shown) => (globalThis as unknown as Watch).timeDrawn(shown), text), page];
}

const phone: BrowserContextOptions = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true };

export async function signIn(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByPlaceholder('登录账号').fill('wangfang');
  await page.getByPlaceholder('登录密码').fill('Lumora2026');
  await page.getByRole('checkbox').tap({ position: { x: 8, y: 24 } });
  await page.getByRole('button', { name: '登录', exact: true }).tap();
  await page.getByText('我的业务', { exact: true }).waitFor();
}

/**
 * What a browser holds that was here before, without a session. Emulating a phone and putting its storage back delay a page by some
 * 60 ms: who is compared with a signed-in user has to meet the same.
 */
export const knownVisitor = (baseURL: string): BrowserContextOptions => ({
  ...phone,
  baseURL,
  storageState: { cookies: [], origins: [{ origin: new URL(baseURL).origin, localStorage: [{ name: 'visited', value: 'yes' }] }] },
});

/** What a browser holds that was signed in before. */
export async function keptSession(browser: Browser, baseURL: string): Promise<BrowserContextOptions> {
  const context = await browser.newContext({ ...phone, baseURL });
  await signIn(await context.newPage());
  const storageState = await context.storageState();
  await context.close();
  return { ...phone, baseURL, storageState };
}

const seen = (place: Locator): Locator => place.filter({ visible: true }).last();
const button = (page: Page, name: string | RegExp): Locator => seen(page.getByRole('button', { name, exact: true }));
const option = (page: Page, name: RegExp): Locator => page.getByRole('radio', { name }).filter({ visible: true }).first();

/** From the press until the text that it leads to is drawn. */
async function timeOfPress(pressed: Locator, text: string): Promise<number> {
  await pressed.waitFor();
  return pressed.evaluate(async (element: HTMLElement, shown) => {
    const { findTexts, timeDrawn } = globalThis as unknown as Watch;
    const start = performance.now();
    const drawn = timeDrawn(shown, findTexts(shown));
    element.click();
    return (await drawn) - start;
  }, text);
}

/** From a key until the page stands again. */
const timeOfKey = (field: Locator, text: string): Promise<number> =>
  field.evaluate(async (element: HTMLInputElement, value) => {
    element.focus();
    await new Promise((resolve) => setTimeout(resolve, 100));
    const start = performance.now();
    // As a keyboard does: React overlooks a value that a script sets.
    document.execCommand('selectAll');
    document.execCommand('insertText', false, value);
    await new Promise((resolve) => setTimeout(resolve));
    document.body.getBoundingClientRect();
    return performance.now() - start;
  }, text);

/** Has every order priced with so many lines. */
async function answerWithLines(page: Page, count: number): Promise<void> {
  await page.route(/saleOrderAddition/, async (route) => {
    const response = await route.fetch();
    const answer = (await response.json()) as { data: { orderMerchandiseDTO: object[] } };
    const [line] = answer.data.orderMerchandiseDTO;
    answer.data.orderMerchandiseDTO = Array.from({ length: count }, () => ({ ...line }));
    await route.fulfill({ response, json: answer });
  });
}

async function timeInLongOrder(page: Page): Promise<number> {
  await button(page, /^客户/).tap();
  await option(page, /北岸商行/).tap();
  await button(page, /^商品信息/).tap();
  await option(page, /^抛光砖 600×600/).tap();
  await page.getByPlaceholder('请填写业务量').fill('12');
  await page.getByPlaceholder('请填写单价').fill('18.5');
  await answerWithLines(page, 300);
  await button(page, '添加').tap();
  const fields = page.getByRole('textbox', { name: /抛光砖 600×600 业务量/ });
  await fields.nth(299).waitFor();
  const times: number[] = [];
  for (const text of ['1', '12', '123', '1234', '12345']) times.push(await timeOfKey(fields.nth(20), text));
  return times.toSorted((one, other) => one - other)[2]!;
}

/** Starts the application anew and goes through the work. */
export async function measureWork(browser: Browser, session: BrowserContextOptions): Promise<Times> {
  const [home, page] = await timeTo(browser, session, '我的业务');

  // Whoever presses has read what stands there first.
  await page.waitForTimeout(1000);
  const tab = await timeOfPress(page.getByRole('tab', { name: '我的' }), '关于我们');
  await page.getByRole('tab', { name: '工作' }).tap();
  await seen(page.getByText('销售订单', { exact: true })).tap();
  const card = button(page, /^查看XS/);
  const detail = await timeOfPress(card, '业务信息');
  await button(page, '返回').tap();
  const dialog = await timeOfPress(button(page, '新增'), '提交');
  const key = await timeInLongOrder(page);
  await page.context().close();
  return { home, tab, detail, dialog, key };
}
