import { expect, type Locator, type Page } from '@playwright/test';
import { button, confirm, option, signIn, test, words } from './phone';

/** Enters an order for this number of boxes, with four tiles each. */
async function enterSaleOrder(page: Page, customer: string, boxes: string): Promise<void> {
  await signIn(page, 'wangfang');
  await words(page, '销售订单').tap();
  await button(page, '新增').tap();
  await button(page, /^客户/).tap();
  await option(page, customer).tap();
  await button(page, /^商品信息/).tap();
  await option(page, /^抛光砖 600×600/).tap();
  await page.getByPlaceholder('请填写业务量').fill(boxes);
  await page.getByPlaceholder('请填写单价').fill('18.5');
  await button(page, '添加').tap();
  await expect(words(page, /^共.*件商品/)).toBeVisible();
  await button(page, '提交').tap();
}

const firstOrder = (page: Page): Locator =>
  page
    .getByRole('button', { name: /^查看XS/ })
    .filter({ visible: true })
    .first();

test('a sale order is entered, priced by the server, and stands first in the list', async ({ page }) => {
  await enterSaleOrder(page, '北岸商行', '12');
  await expect(words(page, /成功/)).toBeVisible();
  await expect(firstOrder(page)).toContainText('48片');
});

test('a customer without credit left gets no order', async ({ page }) => {
  await enterSaleOrder(page, '星河地产', '12');
  await expect(words(page, '下单信用限额不足!')).toBeVisible();
});

test('an order whose answer was lost is not sent twice', async ({ page, context }) => {
  await context.request.post('/stand-in/mode', { data: { mode: 'cut', methods: ['vodidiOrder.insertSaleInfo'] } });
  await enterSaleOrder(page, '北岸商行', '12');
  await expect(words(page, '提交结果未知')).toBeVisible();
  await words(page, '查看订单').tap();
  await expect(firstOrder(page)).toContainText('48片');
});

test('goods of the mall are ordered from the cart, not below the least quantity', async ({ page }) => {
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '采购').tap();
  await words(page, '商城').tap();
  await button(page, '更换供应商').tap();
  await option(page, /青禾建材/).tap();
  await button(page, /抛光砖.*加入购物车/).tap();
  await confirm(page);
  await button(page, '购物车，1件商品').tap();
  await button(page, '去下单 (1)').tap();
  await button(page, '提交').tap();
  await expect(words(page, /抛光砖.*：业务量不能小于最低下单量10箱$/)).toBeVisible();
  await page.getByRole('textbox').filter({ visible: true }).last().fill('10');
  await page.keyboard.press('Enter');
  await expect(words(page, '¥740.00')).toBeVisible();
  await button(page, '提交').tap();
  await expect(words(page, '购物车还是空的')).toBeVisible();
});

test('a hurried second tap on a choice does not send the form below it', async ({ page }) => {
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '销售').tap();
  await words(page, '改进需求').tap();
  await button(page, '新增').tap();
  await button(page, /^需求优先级/).tap();
  // Once the picker stands still, its entry "低" lies over the form's button.
  await words(page, '低').tap({ trial: true });
  const { x, y, width, height } = (await words(page, '低').boundingBox())!;
  for (let press = 0; press < 2; press++) await page.touchscreen.tap(x + width / 2, y + height / 2);
  await expect(button(page, /^需求优先级.*低/)).toBeVisible();
  // This is checked at once, since the message about missing values disappears soon.
  expect(await page.getByText(/不能为空/).count()).toBe(0);
});

test('a trading account finds what it bought in flash sales among its orders and purchases, and leaves with one press', async ({
  page,
}) => {
  await signIn(page, 'zhuhe_trade');
  await words(page, '秒杀与团购').tap();
  for (const count of ['2', '4']) {
    // The page may still show the other tab.
    await page.getByRole('tab', { name: '秒杀' }).tap();
    await button(page, /^查看抛光砖/).tap();
    await page.getByLabel('数量').fill(count);
    await button(page, '立即下单').tap();
    await expect(words(page, `x${count}片`)).toBeVisible();
  }
  await button(page, '返回').tap();
  await expect(words(page, '采购业务')).toBeVisible();
  await words(page, '国内采购').tap();
  await expect(words(page, 'x4片')).toBeVisible();
});

test('a trading account orders paint with a tied product, and pays a part with a coupon', async ({ page }) => {
  await signIn(page, 'chenjing');
  await words(page, '系统').tap();
  await words(page, 'ZEZEVA普通交易户').tap();
  await words(page, '国内采购').tap();
  await button(page, '新增').tap();
  await option(page, '采购订单').tap();
  await button(page, /^供应商/).tap();
  await option(page, '青禾建材').tap();
  await button(page, /^商品信息/).tap();
  await option(page, /^内墙乳胶漆/).tap();
  await page.getByPlaceholder('请填写业务量').fill('60');
  await button(page, '添加').tap();
  await page.getByRole('checkbox').tap();
  await button(page, '搭售').tap();
  await button(page, /^搭售商品/).tap();
  await option(page, '滚筒刷').tap();
  // The product has two levels of packing. The lower one is chosen: first its tab, then the packing.
  await button(page, /^包装规格/).tap();
  await page.getByRole('tab', { name: '10把/盒' }).tap();
  await button(page, '10把/盒').tap();
  await confirm(page);
  await page.getByPlaceholder('最大下单量3').fill('3');
  await confirm(page);
  await button(page, /^抵扣券.*2张券可用/).tap();
  await page.getByRole('checkbox', { name: /大单满减券/ }).tap();
  await button(page, '确认').tap();
  await expect(words(page, '¥15,057.00')).toBeVisible();
  await button(page, '提交').tap();
  await expect(page.getByRole('button', { name: /^查看CG/ }).first()).toContainText(/¥15,057.00.*内墙乳胶漆.*滚筒刷/);
});

test('what a seller ships stands on its way at the buyer, who tells that it has come', async ({ page, browser, context }) => {
  // Two applications have to start.
  test.slow();
  const tab = (at: Page, name: string) => at.getByRole('tab', { name, exact: true });
  await signIn(page, 'qinghe_trade');
  await words(page, '销售订单').tap();
  await tab(page, '受订').tap();
  await button(page, '代客发货').tap();
  await button(page, '请选择发货人').tap();
  await words(page, '倪虹').tap();
  await button(page, '请选择收货人').tap();
  await words(page, '周建国').tap();
  await button(page, /^车辆/).tap();
  await option(page, /郝师傅/).tap();
  await button(page, '提交').tap();
  await tab(page, '待发').tap();
  const sent = page
    .getByRole('button', { name: /^查看TY/ })
    .filter({ visible: true })
    .first();
  const name = (await sent.getAttribute('aria-label'))!;
  await sent.tap();
  await button(page, '在途').tap();
  await button(page, '确认').tap();
  await expect(button(page, name)).toBeHidden();

  const other = await browser.newContext({ storageState: { cookies: await context.cookies(), origins: [] } });
  const buyer = await other.newPage();
  await signIn(buyer, 'zhuhe_trade');
  await words(buyer, '国内采购').tap();
  await tab(buyer, '在途').tap();
  await button(buyer, name).tap();
  await button(buyer, '到货').tap();
  await confirm(buyer);
  await tab(buyer, '到货').tap();
  await expect(button(buyer, name)).toBeVisible();
  await other.close();

  await tab(page, '到货').tap();
  await expect(button(page, name)).toBeVisible();
});
