import { expect, type Locator, type Page, test as base } from '@playwright/test';

/** Each worker has a stand-in platform of its own, which is reset before each test. */
export const test = base.extend({
  context: async ({ context, baseURL }, run, { parallelIndex }) => {
    await context.addCookies([{ name: 'world', value: `e2e-${parallelIndex}`, url: baseURL! }]);
    await context.request.post('/stand-in/reset');
    await run(context);
  },
});

/** The visible button of that name. The screens behind the front one stay drawn. */
export const button = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
/** An entry of a picker. */
export const option = (page: Page, name: string | RegExp): Locator => page.getByRole('radio', { name }).filter({ visible: true }).first();
export const words = (page: Page, text: string | RegExp): Locator => page.getByText(text, { exact: true }).filter({ visible: true }).last();

/** Presses 确定, and waits until its dialog is gone, since there may be another one below. */
export async function confirm(page: Page): Promise<void> {
  const pressed = (await button(page, /^确定(?:\(\d+\))?$/).elementHandle())!;
  await pressed.tap();
  await pressed.waitForElementState('hidden');
}

/** Turns a wheel to one of its entries. A tap may hit another entry while the wheel still turns, so its final position is checked. */
export async function turnTo(page: Page, entry: string): Promise<void> {
  const wheel = page.getByRole('slider').filter({ hasText: entry }).last();
  const middle = async (locator: Locator): Promise<number> => {
    const { y, height } = (await locator.boundingBox())!;
    return y + height / 2;
  };
  await expect(async () => {
    await words(page, entry).tap();
    await expect.poll(async () => Math.abs((await middle(words(page, entry))) - (await middle(wheel))), { timeout: 3000 }).toBeLessThan(1);
    await expect(wheel).toHaveAttribute('aria-valuetext', entry, { timeout: 1000 });
  }).toPass();
}

/** Ticks the box itself, since the text beside it leads to the agreements. */
export const agree = (page: Page): Promise<void> => page.getByRole('checkbox').tap({ position: { x: 8, y: 24 } });

export async function fillSignIn(page: Page, user: string, password = 'Lumora2026'): Promise<void> {
  await page.goto('/');
  await page.getByPlaceholder('登录账号').fill(user);
  await page.getByPlaceholder('登录密码').fill(password);
  await agree(page);
}

export async function signIn(page: Page, user: string): Promise<void> {
  await fillSignIn(page, user);
  await button(page, '登录').tap();
  // The login page has tabs, too.
  await expect(button(page, '登录')).toBeHidden();
  await expect(page.getByRole('tab').first()).toBeVisible();
}

/** Signs in a colleague of the same company on another phone. */
export async function colleague(page: Page, user: string): Promise<Page> {
  // Two applications have to start.
  test.slow();
  const [mine, baseURL] = [page.context(), new URL('/', page.url()).href];
  const other = await mine.browser()!.newContext({ baseURL });
  await other.addCookies((await mine.cookies()).filter(({ name }) => name === 'world'));
  const phone = await other.newPage();
  await signIn(phone, user);
  return phone;
}
