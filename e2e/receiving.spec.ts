import { expect, type Page } from '@playwright/test';
import { button, confirm, option, signIn, test, words } from './phone';

async function openWarehouse(page: Page, entry: string): Promise<void> {
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '仓储').tap();
  await words(page, entry).tap();
}

test('a delivery is put on the scale, whose weight comes in live', async ({ page }) => {
  await openWarehouse(page, '入库过磅');
  await button(page, '过磅').tap();
  await expect(page.getByLabel(/毛重/).filter({ visible: true }).last()).toHaveValue(/^[1-9]\d*/);
  await confirm(page);
  await words(page, '过磅中').tap();
  await expect(words(page, /^[1-9][\d.]*千克$/)).toBeVisible();
});

test('a plan is received into a location, and some of it goes back', async ({ page }) => {
  await openWarehouse(page, '商品入库');
  await button(page, '入库').tap();
  await button(page, '叉车司机 去添加').tap();
  await button(page, /^叉车司机 请选择/).tap();
  await option(page, /^许大勇/).tap();
  await button(page, '添加').tap();
  await confirm(page);
  await button(page, /^货品信息/).tap();
  await button(page, /去入库/).tap();
  await button(page, /^库位/).tap();
  for (const place of ['原材料仓', 'B区', '02架', '03位']) await words(page, place).tap();
  // Each dialog hands over to the one below.
  for (let dialogs = 3; dialogs > 0; dialogs -= 1) await confirm(page);
  await expect(words(page, '操作成功')).toBeVisible();

  await words(page, '已入库').tap();
  await button(page, '退库').tap();
  await page
    .getByLabel(/退库量$/)
    .first()
    .fill('2');
  await confirm(page);
  await expect(words(page, '操作成功')).toBeVisible();
});
