import { expect } from '@playwright/test';
import { agree, button, fillSignIn, signIn, test, words } from './phone';

test('a user signs in, is still signed in after a restart, and signs out', async ({ page }) => {
  await fillSignIn(page, 'wangfang', 'wrong');
  await button(page, '登录').tap();
  await expect(words(page, /密码/)).toBeVisible();

  await signIn(page, 'wangfang');
  await expect(page.getByText('上海筑和建材有限公司')).toBeVisible();
  await page.reload();
  await page.getByRole('tab', { name: '我的' }).tap();
  await button(page, '退出登录').tap();
  await words(page, '确认').tap();
  await expect(page.getByPlaceholder('登录账号')).toBeVisible();
  await page.reload();
  await expect(page.getByPlaceholder('登录账号')).toBeVisible();
});

test('whoever reads the policy before signing in still finds what they have typed', async ({ page }) => {
  await fillSignIn(page, 'wangfang');
  await words(page, '《用户协议》《隐私政策》').tap();
  await words(page, '《隐私政策》').tap();
  await page.getByLabel('返回').filter({ visible: true }).tap();
  await expect(page.getByPlaceholder('登录账号')).toHaveValue('wangfang');
  await button(page, '登录').tap();
  await expect(page.getByRole('tab', { name: '我的' })).toBeVisible();
});

test('a phone number with accounts in two companies chooses one, by code', async ({ page }) => {
  await page.goto('/');
  await words(page, '验证码登录').tap();
  await page.getByPlaceholder('手机号').fill('13900136601');
  await page.getByPlaceholder('验证码', { exact: true }).fill('123456');
  await agree(page);
  await button(page, '登录').tap();
  await expect(page.getByRole('tab').first()).toBeVisible();
});

test("a company's main account is refused", async ({ page }) => {
  await fillSignIn(page, 'zhuhe_admin');
  await button(page, '登录').tap();
  await expect(page.getByText('主账户不允许登录', { exact: false })).toBeVisible();
  await expect(page.getByPlaceholder('登录账号')).toBeVisible();
});

test('a user of two companies changes to the other one', async ({ page }) => {
  await signIn(page, 'chenjing');
  await expect(page.getByText('上海筑和建材有限公司')).toBeVisible();
  await button(page, '公司').tap();
  await words(page, /杭州/).tap();
  await expect(page.getByText(/杭州/).filter({ visible: true }).last()).toBeVisible();
  await expect(page.getByText('上海筑和建材有限公司').filter({ visible: true })).toHaveCount(0);
});

test('a member of staff trades, looks into messaging and comes back, also after a restart', async ({ page }) => {
  await signIn(page, 'chenjing');
  await button(page, '系统').tap();
  await words(page, 'ZEZEVA普通交易户').tap();
  await expect(words(page, '采购业务')).toBeVisible();
  await page.reload();
  await expect(words(page, '采购业务')).toBeVisible();
  // A hurried second tap must not choose a tab of the other system.
  const { x, y, width, height } = (await page.getByRole('tab', { name: '消息' }).boundingBox())!;
  for (let press = 0; press < 2; press++) await page.touchscreen.tap(x + width / 2, y + height / 2);
  await expect(page.getByRole('tab', { name: '消息' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: '交易' }).tap();
  await expect(words(page, '采购业务')).toBeVisible();
});
