import { expect, type Page } from '@playwright/test';
import { test } from './camera';
import { button, signIn, words } from './phone';

async function openScanning(page: Page, entry: string): Promise<void> {
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '条码').tap();
  await words(page, entry).tap();
}

/** Scans a label. The camera closes by itself, and the screen shows the outcome. */
async function readByCamera(page: Page, outcome: string | RegExp): Promise<void> {
  await button(page, '扫码').tap();
  await expect(words(page, outcome)).toBeVisible();
  await expect(button(page, '关闭扫码')).toHaveCount(0);
}

for (const entry of ['扫码出库', '快速移库'])
  test(`the camera reads one label after the other, and each counts once: ${entry}`, async ({ page, hold }) => {
    // Every picture is searched for a code: much work for a slow machine.
    test.slow();
    await openScanning(page, entry);
    for (const [label, total] of [
      ['BX7001-1', '共：12'],
      ['BX7001-2', '共：24'],
      ['PK-MIX', '共：33'],
    ] as const) {
      hold(label);
      await readByCamera(page, total);
    }
    // The label is still before the camera.
    await readByCamera(page, /^不能重复扫/);
    await expect(words(page, '共：33')).toBeVisible();
  });

test('a terminal types one code after the other, faster than the server answers', async ({ page }) => {
  await openScanning(page, '扫码出库');
  await expect(page.getByLabel('条码', { exact: true })).toBeFocused();
  for (let box = 1; box <= 8; box += 1) {
    await page.keyboard.type(`BX7001-${box}`);
    await page.keyboard.press('Enter');
  }
  await expect(words(page, '共：96')).toBeVisible();
  // A user who goes back by mistake and presses 取消 loses nothing.
  await button(page, '返回').tap();
  await button(page, '取消').last().tap();
  await expect(words(page, '取消此单操作,是否确定取消')).toBeVisible();
  await button(page, '取消').last().tap();
  await expect(words(page, '取消此单操作,是否确定取消')).toHaveCount(0);
  await expect(words(page, '共：96')).toBeVisible();
  // The field says that the next code is taken back.
  await words(page, '出库').tap();
  await words(page, '反冲').tap();
  await expect(page.getByPlaceholder(/^反冲/)).toBeFocused();
  await page.keyboard.type('BX7001-8');
  await page.keyboard.press('Enter');
  await expect(words(page, '共：84')).toBeVisible();
});

test('codes that a terminal types in a row all count, and their goods are received', async ({ page }) => {
  await openScanning(page, '扫码入库');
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
