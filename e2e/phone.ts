import { expect, type Locator, type Page, test as base } from '@playwright/test';

/** Every worker has a stand-in platform to itself, as it was at first when a test begins. */
export const test = base.extend({
  context: async ({ context, baseURL }, run, { parallelIndex }) => {
    await context.addCookies([{ name: 'world', value: `e2e-${parallelIndex}`, url: baseURL! }]);
    await context.request.post('/stand-in/reset');
    await run(context);
  },
});

/** What can be seen of that name: the screens behind stay drawn. */
export const button = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
/** An entry of a picker. */
export const option = (page: Page, name: string | RegExp): Locator => page.getByRole('radio', { name }).filter({ visible: true }).first();
export const words = (page: Page, text: string | RegExp): Locator => page.getByText(text, { exact: true }).filter({ visible: true }).last();

/** The box itself: the text beside it leads to the agreements. */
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
  // The login has tabs of its own.
  await expect(button(page, '登录')).toBeHidden();
  await expect(page.getByRole('tab').first()).toBeVisible();
}

/** Somebody else, who works in the same company with a phone of their own. */
export async function colleague(page: Page, user: string): Promise<Page> {
  const [mine, baseURL] = [page.context(), new URL('/', page.url()).href];
  const other = await mine.browser()!.newContext({ baseURL });
  await other.addCookies((await mine.cookies()).filter(({ name }) => name === 'world'));
  const phone = await other.newPage();
  await signIn(phone, user);
  return phone;
}
