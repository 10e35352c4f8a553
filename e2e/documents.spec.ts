import { expect } from '@playwright/test';
import { button, colleague, confirm, option, signIn, test, words } from './phone';

test('a document gets its numbers by rule, is approved by somebody else, published and changed', async ({ page }) => {
  const name = '瓷砖铺贴作业指导书';
  const choose = async (row: string, entry: string | RegExp): Promise<void> => {
    await button(page, new RegExp(`^${row}`)).tap();
    await option(page, entry).tap();
  };
  const chooseAll = async (row: string): Promise<void> => {
    await button(page, new RegExp(`^${row}`)).tap();
    await page.getByRole('checkbox', { name: '全部' }).tap();
    await confirm(page);
  };
  /** The button of the newest document, which is the first in the list. */
  const first = (title: string) => page.getByRole('button', { name: title, exact: true }).filter({ visible: true }).first();

  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '行政').tap();
  await words(page, '文件管理').tap();
  await button(page, '新增').tap();
  await page.getByLabel('文件名称').fill(name);
  await choose('文件类型', '作业指导书');
  await expect(page.getByLabel('版本号')).toHaveValue('V1.0');
  await chooseAll('适用部门');
  await chooseAll('适用岗位');
  await choose('发布人', '王芳');
  await expect(page.getByLabel('文件编号')).toHaveValue(/^QS-WJ-\d{6}-WANG-0013$/);
  await choose('保密级别', '内部');
  await choose('文件来源', '纸质文件');
  await confirm(page);
  await expect(words(page, name)).toBeVisible();
  await first('提交').tap();
  await button(page, '确认').tap();
  await expect(words(page, name)).toBeHidden();

  const approver = await colleague(page, 'shenguoping');
  await button(approver, '管理').tap();
  await words(approver, '日常办公').tap();
  await words(approver, '我的审批').tap();
  await approver.getByText(/WJGL/).filter({ visible: true }).first().tap();
  await expect(words(approver, name)).toBeVisible();
  await button(approver, '审批').tap();
  await button(approver, '同意').tap();
  await expect(words(approver, '操作成功')).toBeVisible();
  await approver.context().close();

  await page.getByRole('tab', { name: '待发布' }).tap();
  await expect(words(page, name)).toBeVisible();
  await first('发布').tap();
  await button(page, '确认').tap();
  await expect(words(page, name)).toBeHidden();

  await words(page, '文件').tap();
  await words(page, '文件变更').tap();
  await button(page, '新增').tap();
  await choose('变更文件', name);
  await expect(page.getByLabel('版本号')).toHaveValue('V1.0');
  await page.getByLabel('版本号').fill('V1.1');
  await confirm(page);
  await expect(words(page, 'V1.1')).toBeVisible();
});

test('of thousands of lines the first ones stand on the card, and on the detail those that are scrolled to', async ({ page }) => {
  await page.route('**/inventorySurplusPage', async (route) => {
    const response = await route.fetch();
    const answer = (await response.json()) as { data: { itemList: { inventorySurplusDetailList: object[] }[] } };
    const [surplus] = answer.data.itemList;
    const [line] = surplus!.inventorySurplusDetailList;
    const inventorySurplusDetailList = Array.from({ length: 5000 }, (_, index) => ({ ...line, productName: `第${index + 1}行` }));
    answer.data.itemList = [{ ...surplus, inventorySurplusDetailList }];
    await route.fulfill({ response, json: answer });
  });
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '财务与资产').tap();
  await words(page, '存货盘盈').tap();
  await expect(words(page, '第5行')).toBeInViewport();
  await expect(words(page, '第6行')).toHaveCount(0);
  await words(page, '还有4995项，点击查看全部').tap();
  await expect(words(page, '第6行')).toBeInViewport();
  await words(page, /^创建时间/).scrollIntoViewIfNeeded();
  await expect(words(page, '第5000行')).toBeInViewport();
  expect(await page.getByText(/^第\d+行$/).count()).toBeLessThan(300);
});
