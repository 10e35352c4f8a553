import { expect } from '@playwright/test';
import { button, signIn, test, words } from './phone';

test('a sale order is entered, priced by the server, and stands first in the list', async ({ page }) => {
  await signIn(page, 'wangfang');
  await words(page, '销售订单').tap();
  await button(page, '新增').tap();
  await button(page, /^客户/).tap();
  await words(page, '北岸商行').tap();
  await button(page, /^商品信息/).tap();
  await words(page, /^抛光砖 600×600/).tap();
  await page.getByPlaceholder('请填写业务量').fill('12');
  await button(page, '添加').tap();
  await expect(words(page, /^¥\d/)).toBeVisible();
  await button(page, '提交').tap();
  await expect(words(page, /成功/)).toBeVisible();
  const first = page.getByRole('button', { name: /^查看XS/ }).filter({ visible: true });
  await expect(first.first()).toContainText('48片');
});

test('goods of the mall are ordered from the cart, not below the least quantity', async ({ page }) => {
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '采购').tap();
  await words(page, '商城').tap();
  await button(page, '更换供应商').tap();
  await words(page, '青禾建材').tap();
  await button(page, /抛光砖.*加入购物车/).tap();
  await button(page, '确定').tap();
  await button(page, '购物车，1件商品').tap();
  await button(page, '去下单 (1)').tap();
  await button(page, '提交').tap();
  await expect(words(page, '业务量不能小于最低下单量10箱')).toBeVisible();
  await page.getByRole('textbox').filter({ visible: true }).last().fill('10');
  await page.keyboard.press('Enter');
  await expect(words(page, '¥740.00')).toBeVisible();
  await button(page, '提交').tap();
  await expect(words(page, '购物车还是空的')).toBeVisible();
});
