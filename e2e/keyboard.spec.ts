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
