import { expect } from '@playwright/test';
import { button, signIn, test, words } from './phone';

test('codes that a terminal types in a row all count, and their goods are received', async ({ page }) => {
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '条码').tap();
  await words(page, '扫码入库').tap();
  await expect(page.getByLabel('条码', { exact: true })).toBeFocused();
  for (const code of ['TY7001-1', 'TY7001-2', 'TY7001-3', 'TY7001-4', 'TY7002-1', 'TY7002-2']) {
    await page.keyboard.type(code);
    await page.keyboard.press('Enter');
  }
  await expect(words(page, 'x480片')).toBeVisible();
  await expect(words(page, 'x46片')).toBeVisible();
  await button(page, '提交').tap();
  await button(page, '确认').tap();
  await expect(words(page, '操作成功')).toBeVisible();
  await words(page, '已办作业').tap();
  await expect(words(page, 'x480片')).toBeVisible();
});
