import { expect, type Page } from '@playwright/test';
import { button, signIn, test, words } from './phone';

async function openChats(page: Page, user: string): Promise<void> {
  await signIn(page, user);
  await page.getByRole('tab', { name: '消息' }).tap();
  await words(page, '聊天消息').tap();
}

async function say(page: Page, text: string): Promise<void> {
  await page.getByRole('textbox', { name: '消息' }).fill(text);
  await button(page, '发送').tap();
}

test('two colleagues write to each other', async ({ page, context, browser }) => {
  // Two applications have to start.
  test.slow();
  const other = await browser.newContext({ storageState: await context.storageState() });
  const colleague = await other.newPage();
  await openChats(page, 'wangfang');
  await openChats(colleague, 'zhoujianguo');
  await words(page, '周建国').tap();
  await say(page, '明天九点到货');
  await words(colleague, '王芳').tap();
  await expect(words(colleague, '明天九点到货')).toBeVisible();
  await say(colleague, '收到');
  await expect(words(page, '收到')).toBeVisible();
  // An unsent text is still there at the next visit.
  await page.getByRole('textbox', { name: '消息' }).fill('还有两托');
  await button(page, '返回').tap();
  await words(page, '周建国').tap();
  await button(page, '发送').tap();
  await expect(words(colleague, '还有两托')).toBeVisible();
  await other.close();
});

test('the assistant answers a question', async ({ page }) => {
  await signIn(page, 'wangfang');
  await page.getByRole('tab', { name: '岚信' }).tap();
  await page.getByRole('tab', { name: 'AI助手' }).tap();
  await button(page, '和助手对话').tap();
  await words(page, '岚信助手').tap();
  await page.getByPlaceholder('输入你的问题').fill('瓷砖还有多少库存');
  await button(page, '发送').tap();
  await expect(page.getByText('抛光砖 600×600：库存')).toBeVisible();
});
