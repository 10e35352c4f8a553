import { expect } from '@playwright/test';
import { button, colleague, confirm, option, signIn, test, words } from './phone';

test('a partner abroad is paid in advance in their currency, and the approved request leads to what was agreed on before', async ({
  page,
}) => {
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '行政').tap();
  await words(page, '预付款审批').tap();
  await button(page, '新增').tap();
  await button(page, /^往来单位/).tap();
  await page.getByLabel('搜索').filter({ visible: true }).last().fill('金象');
  await option(page, '金象颜料(G)').tap();
  await button(page, '货币 泰铢').tap();
  await option(page, '美元').tap();
  await button(page, /^付款类别/).tap();
  await option(page, '货款').tap();
  await button(page, /^费用类别/).tap();
  await words(page, '存货').tap();
  await words(page, '原材料').tap();
  await button(page, /^关联业务类型/).tap();
  await option(page, '其他事务单号').tap();
  await button(page, /^关联业务单号/).tap();
  await page.getByRole('checkbox', { name: /^QT/ }).first().tap();
  await confirm(page);
  await page.getByLabel('金额').filter({ visible: true }).last().fill('4321');
  await confirm(page);
  await expect(words(page, '4321.00美元')).toBeVisible();
  await page.getByRole('button', { name: '提交' }).filter({ visible: true }).first().tap();
  await button(page, '确认').tap();
  await expect(words(page, '操作成功')).toBeVisible();

  const approver = await colleague(page, 'shenguoping');
  await words(approver, '审批').tap();
  await approver.getByText('预付款申请').filter({ visible: true }).first().tap();
  await expect(words(approver, '4321.00美元')).toBeVisible();
  await button(approver, '审批').tap();
  await button(approver, /^审批结果/).tap();
  await option(approver, '同意').tap();
  await confirm(approver);
  await expect(words(approver, '操作成功')).toBeVisible();
  await approver.context().close();

  await page.getByRole('tab', { name: '已批准' }).tap();
  await words(page, '4321.00美元').tap();
  await page.getByRole('link', { name: /^QT/ }).tap();
  await expect(words(page, '页面模板')).toBeVisible();
  await button(page, '返回').tap();
  await expect(words(page, '4321.00美元')).toBeVisible();
});
