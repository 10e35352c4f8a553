import { expect } from '@playwright/test';
import { button, colleague, confirm, signIn, test, words } from './phone';

test('a trip is ended and claimed, and the personnel department reads the same sum', async ({ page }) => {
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '日常办公').tap();
  await words(page, '出差报销').tap();
  await words(page, '出差中').tap();
  const trip = page.getByRole('button', { name: /^查看CH/ }).filter({ visible: true });
  const name = await trip.first().getAttribute('aria-label');
  // Only one leg is left to report, which went as planned.
  await button(page, '结束').tap();
  await confirm(page);
  await expect(words(page, '操作成功')).toBeVisible();

  await words(page, '已结束').tap();
  await button(page, name!).tap();
  await button(page, '报销').tap();
  await button(page, /^费用名称/).tap();
  await words(page, '交通费').tap();
  await button(page, /^费用单位/).tap();
  await words(page, '申通铁路客运').tap();
  await page.getByLabel('发票数量').fill('2');
  await page.getByLabel('金额').fill('233.5');
  await confirm(page);
  await expect(words(page, '233.5元')).toBeVisible();

  const personnel = await colleague(page, 'fuxiaohong');
  await button(personnel, '管理').tap();
  await words(personnel, '人事').tap();
  await words(personnel, '出差管理').tap();
  await words(personnel, '已结束').tap();
  await expect(words(personnel, name!.replace('查看', ''))).toBeVisible();
  await expect(words(personnel, '233.5元')).toBeVisible();
  await personnel.context().close();
});
