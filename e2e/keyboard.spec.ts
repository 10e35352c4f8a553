import { expect } from '@playwright/test';
import { button, signIn, test } from './phone';

const screen = { width: 360, height: 740 };
test.use({ viewport: screen });

for (const [name, route, opener] of [
  ['a search sheet', 'VodidiSaleCustomerContract', '搜索'],
  ['an entry dialog', 'VodidiSaleCustomer', '新增'],
] as const) {
  test(`in ${name}, the field that was entered and the buttons can be seen beside a keyboard`, async ({ page }) => {
    await signIn(page, 'wangfang');
    await page.evaluate((path) => (globalThis as unknown as { developer: { open: (route: string) => void } }).developer.open(path), route);
    await button(page, opener).tap();
    const field = page.getByRole('textbox').filter({ visible: true }).last();
    await field.tap();
    // The keyboard covers half of the screen, and more if it suggests words.
    for (const height of [370, 300]) {
      await page.setViewportSize({ ...screen, height });
      await expect(field).toBeInViewport({ ratio: 1 });
      await expect(button(page, '确定')).toBeInViewport({ ratio: 1 });
    }
  });
}

test('who is led to a refused row stays there when the keyboard closes, and finds the field again by pressing it', async ({ page }) => {
  const [open, closed] = [
    { width: 360, height: 340 },
    { width: 360, height: 600 },
  ];
  await page.setViewportSize(closed);
  await signIn(page, 'wangfang');
  await page.evaluate(() =>
    (globalThis as unknown as { developer: { open: (route: string) => void } }).developer.open('VodidiControlContract'),
  );
  await button(page, '新增').tap();
  const [first, last] = [page.getByLabel('合同名称').last(), page.getByLabel('签订地点').last()];
  await last.tap();
  await page.setViewportSize(open);
  await expect(last).toBeInViewport({ ratio: 1 });
  // Unlike browsers, phones leave the focus in the field when a button is pressed.
  await button(page, '确定').evaluate((pressed: HTMLElement) => pressed.click());
  await expect(first).toBeInViewport({ ratio: 1 });
  await page.setViewportSize(closed);
  await expect(button(page, '确定')).toBeInViewport({ ratio: 1 });
  await expect(first).toBeInViewport({ ratio: 1 });
  await page.setViewportSize(open);
  await expect(last).toBeInViewport({ ratio: 1 });
});

test('a sheet takes no press before it has risen', async ({ page }) => {
  await signIn(page, 'wangfang');
  await page.evaluate(() => (globalThis as unknown as { developer: { open: (route: string) => void } }).developer.open('VodidiUserLeave'));
  await button(page, '新增').tap();
  const row = page.getByText('请选择', { exact: true }).first();
  await expect(row).toBeVisible();
  await page.clock.pauseAt(Date.now() + 60_000);
  await row.tap();
  const choice = page.getByRole('radio', { name: '病假' });
  await choice.waitFor({ state: 'attached' });
  for (const y of [300, 700]) await page.touchscreen.tap(180, y);
  await expect(choice).toBeAttached();
  await page.clock.resume();
  await choice.tap();
  await expect(choice).toHaveCount(0);
  await expect(page.getByText('病假', { exact: true }).last()).toBeVisible();
});
