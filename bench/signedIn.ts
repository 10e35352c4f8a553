import type { Browser, BrowserContextOptions, Locator, Page } from '@playwright/test';

/** What people do all day, as they meet it: signed in, at phone size. Every time is in milliseconds. */
export interface Times {
  home: number;
  tab: number;
  detail: number;
  dialog: number;
  key: number;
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

/** From the press until what it leads to is drawn. */
async function timeOfPress(pressed: Locator, shown: Locator): Promise<number> {
  await pressed.waitFor();
  const start = await pressed.evaluate((element: HTMLElement) => {
    // The answer comes with the next event, so that it isn't counted.
    setTimeout(() => element.click(), 20);
    return performance.now() + 20;
  });
  await shown.waitFor();
  return (await shown.evaluate(() => performance.now())) - start;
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
  const context = await browser.newContext(session);
  const page = await context.newPage();
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByText('我的业务', { exact: true }).waitFor();
  const home = await page.evaluate(() => performance.now());

  // Whoever presses has read what stands there first.
  await page.waitForTimeout(1000);
  const tab = await timeOfPress(page.getByRole('tab', { name: '我的' }), seen(page.getByText('关于我们', { exact: true })));
  await page.getByRole('tab', { name: '工作' }).tap();
  await seen(page.getByText('销售订单', { exact: true })).tap();
  const card = button(page, /^查看XS/);
  const detail = await timeOfPress(card, seen(page.getByText('业务信息', { exact: true })));
  await button(page, '返回').tap();
  const dialog = await timeOfPress(button(page, '新增'), button(page, '提交'));
  const key = await timeInLongOrder(page);
  await context.close();
  return { home, tab, detail, dialog, key };
}
